using System;

namespace Engine;

/// The machine lacks something the program cannot do without; the message tells the player what, and what helps.
public sealed class MissingDevice(string message) : Exception(message);
