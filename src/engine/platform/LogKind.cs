namespace Engine;

/// How serious a line of the log is.
public enum LogKind { Error, Assert, Warning, Message, Exception }
