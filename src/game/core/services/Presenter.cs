namespace Game;

// A service, or the controller of a scene, that lives on a scene object.
[Order(Order.Services)]
public abstract class Presenter : Component;
