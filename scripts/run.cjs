// npm's scripts begin here. Plain old JavaScript, so that a Node that is too old gets a sentence and no syntax error.
var name = process.argv[2];
if (Number(process.versions.node.split(".")[0]) < 20) {
  console.error(
    "Node " + process.versions.node + " is too old: install Node 20 or newer (nodejs.org), then try again.",
  );
  process.exit(1);
}
import("./" + name + ".mjs")
  .then(function (script) {
    return script.default(process.argv.slice(3));
  })
  .catch(function (error) {
    console.error(error.advice || error);
    process.exit(1);
  });
