/*
 * Numbers the kinds of control file from 0, so Count is 8.
 */
namespace Game;

public enum ControlFileType { Version, Content, Scriptable, Shader, Dependencies, Link, Scene, ModelDependencies, Count }
