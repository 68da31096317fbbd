/*
 * Waits for an Activate event, which looks up the target's Animator and sets the clock to zero;
 * from then on ActorTick counts the time. Each tick shows the effects whose delay has passed and
 * starts the animation when its own has. When nothing is left to do, the actor switches its object
 * off, and another Activate runs it all again.
 */
namespace Game;

// When a script activates it: shows effects and begins an animation, each after its delay, and hides itself.
public sealed class EffectAnimationControl : GameActor
{
    [Stored]
    public sealed class s_EffectInfo
    {
        public SceneObject? effectPrefab, location;
        public bool Attached;
        public float effectStartDelayTime;
        [RunTime] public bool flag;                         // it has been shown
    }

    [Stored] public s_EffectInfo[] effectInfo = [];
    [Stored] public SceneObject? animationTargetObject;
    [Stored] public string animationState = "";
    [Stored] public float animationStartDelayTime;

    Animator? aniComp;                                      // until it has been started
    float startTime;
    bool bActive;

    /// <summary>
    /// True also without a target or an Animator on it, so that effects alone can finish the run.
    /// </summary>
    bool bAnimationExcuteComplete => aniComp == null;

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID != EActorEvent.Activate) return;
        aniComp = animationTargetObject != null ? animationTargetObject.Get<Animator>() : null;
        foreach (var effect in effectInfo) effect.flag = false;
        (startTime, bActive) = (0, true);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        base.ActorTick(timeDelta, timeCurrent);
        if (!bActive) return;
        startTime += timeDelta;
        // Asked before this tick's effects are shown, so the object stays on for a tick after the
        // last one: with a delay of .5 and ticks of .2, the effect comes in the third and the
        // hiding in the fourth at the earliest.
        bool bEffectExcuteComplete = Array.TrueForAll(effectInfo, static effect => effect.flag);
        foreach (var effect in effectInfo) ShowWhenDue(effect);
        AnimateWhenDue();
        if (bEffectExcuteComplete && bAnimationExcuteComplete) bActive = Object.Active = false;
    }

    void ShowWhenDue(s_EffectInfo effect)
    {
        var place = effect.location;
        if (effect.flag || startTime < effect.effectStartDelayTime || effect.effectPrefab == null || place == null) return;
        Scene.Create(effect.effectPrefab, place.Position, place.Rotation, effect.Attached ? place : null);
        effect.flag = true;
    }

    void AnimateWhenDue()
    {
        if (aniComp == null || startTime < animationStartDelayTime) return;
        aniComp.GoByPart(animationState);
        aniComp = null;
    }
}
