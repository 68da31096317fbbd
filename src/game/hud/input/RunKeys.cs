namespace Game;

// The keys that send the soldier off. A direction that he cannot take at once, since he fires or is about to arrive, is offered for as long
// as its key is held, and a moment after a short press. Before a round begins for him a short press counts as soon as he may run.
sealed class RunKeys
{
    const float Patience = 3, Moment = .8f;     // seconds: so long a short press counts before he joins the fight, and in it

    static readonly Key[] keys = [Key.W, Key.A, Key.D, Key.S];      // in the order of the link directions

    public bool IsPressed { get; private set; }         // in this frame

    int waiting = -1;               // pressed, and not yet obeyed
    WayPoint? goalBefore;           // where the soldier was running to when it was last offered
    float pressedAt;
    bool hadToWait;                 // he could not run yet, whatever he was told
    bool wasBusy;                   // he fired, or was about to arrive
    bool isAnswered;                // it was refused at once
    int held = -1;                  // that he runs by
    WayPoint? heldFor;

    // Once a frame: the direction that he is to take, if any.
    public int? Read(GameCharacter? soldier)
    {
        var (me, goal) = (soldier as CharacterHuman, soldier != null ? soldier.RunsTo : null);
        bool obeyed = soldier == null || goal != null && goal != goalBefore;
        if (obeyed && waiting >= 0) (held, heldFor) = (waiting, goal);
        int pressed = Array.FindIndex(keys, Input.Down);
        IsPressed = pressed >= 0;
        if (IsPressed || me != null && me.HoldsGrenade) pressedAt = Clock.Now;       // with that he cannot run: he does as soon as it has left his hand
        bool waitsOn = waiting >= 0 && (hadToWait || !obeyed && (wasBusy || Input.Held(keys[waiting])));
        if (waiting >= 0 && pressed < 0 && !waitsOn && !obeyed && !isAnswered && me != null) TellIfInVain(me, waiting);
        if (pressed >= 0 || !waitsOn) waiting = pressed;
        goalBefore = goal;
        hadToWait = waiting >= 0 && me != null && !me.MayChooseRun && Clock.Now < pressedAt + Patience;
        wasBusy = me != null && me.IsBusy && Clock.Now < pressedAt + Moment;
        if (pressed >= 0 && me != null) isAnswered = TellIfRefused(me, pressed);
        return waiting >= 0 ? waiting : me != null ? RunOn(me) : null;
    }

    // Who has stopped to shoot while he held the key goes on to the same place, wherever he has turned.
    int? RunOn(CharacterHuman me)
    {
        if (held >= 0 && !Input.Held(keys[held])) held = -1;
        return held >= 0 && me.bNotWayPoint && !me.IsMoving() && heldFor != null ? me.SlotTo(heldFor) : null;
    }

    static bool TellIfRefused(CharacterHuman me, int pressed)
    {
        bool isRefused = GameUI.instance is var hud && hud != null && (hud.IsBoundToScope || me.IsBarred(pressed));
        if (isRefused) hud!.controller.Refuse(pressed);
        return isRefused;
    }

    // He has fired on, or has arrived where that way is closed.
    static void TellIfInVain(CharacterHuman me, int slot)
    {
        if (GameUI.instance is var hud && hud != null && me.MayChooseRun && (me.IsBusy || me.IsBarred(slot))) hud.controller.ShakeKey(slot);
    }
}
