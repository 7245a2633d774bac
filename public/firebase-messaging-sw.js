/**
 * Receives push messages while no page of the client is open. The browser runs it apart from the pages, and looks for it
 * under this name. Fill in the web settings of your push project, all eight of them; they are no secret.
 */
const settings = {
  apiKey: "",
  authDomain: "",
  databaseURL: "",
  projectId: "",
  storageBucket: "",
  messagingSenderId: "",
  appId: "",
  measurementId: "",
};

/** The messaging library, version 7.21.1: its core first. */
const library = ["/assets/push/firebase-app.js", "/assets/push/firebase-messaging.js"];

// The site's content policy lets no script in that nobody has vouched for.
self.trustedTypes?.createPolicy("default", { createScriptURL: (url) => (library.includes(url) ? url : null) });
importScripts(...library);

firebase.initializeApp(settings);
/** Handles each message that arrives, as long as the worker runs. */
const messaging = firebase.messaging();
