using System;

namespace Desktop;

// Something that a script's line asked for and that did not come about.
sealed class Failure(string message) : Exception(message);
