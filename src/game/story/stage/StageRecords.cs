/*
 * Captures how an object stands, looks and animates in an `ObjHistry`, and puts it back from there
 * later. `Take` reads the same fields that `Restore` writes, so a field added to one has to be
 * added to the other. Both ask `LayerOf` for the body's layer, so that a state is replayed where
 * it was read. Components that the object lacks are passed over.
 */
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>How a thing on the stage stands, looks and moves, to be put back there.</summary>
static class StageRecords
{
    public static EventHistry.ObjHistry Take(SceneObject obj)
    {
        var record = new EventHistry.ObjHistry
        {
            Pos = obj.Transform.Position,
            Rotate = obj.Transform.Angles,
            Scale = obj.Transform.LocalScale,
            Show = obj.ActiveSelf,
            blinkAnimParam = obj.Get<BlinkController>()?.CurrentAnimParam,
            IsEyesLightOn = obj.Get<EventAudioVoiceEvent>()?.IsEyesLightOn == true,
        };
        if (obj.Get<EventChara>() is { } chara)
        {
            // `IsVisible` is used, since a close-up of another character hides this one only for a moment.
            record.Show = chara.IsVisible;
            (record.facialAnimationStateNameHash, record.facialAnimationFixedTime) = StateOf(
                chara.FacialAnimator,
                EventChara.FacialAnimationLayer
            );
        }
        // `LayerOf` gives layer 0 when there is no animator or the index found is negative.
        var animator = obj.Get<Animator>();
        (record.animationStateNameHash, record.animationFixedTime) = StateOf(animator, LayerOf(obj, animator));
        return record;
    }

    public static void Restore(SceneObject obj, EventHistry.ObjHistry record)
    {
        obj.Transform.Position = record.Pos;
        obj.Transform.Angles = record.Rotate;
        obj.Transform.LocalScale = record.Scale;
        if (obj.Get<EventChara>() is { } chara)
        {
            // A character is shown or hidden through `Back` and its materials' alpha, not
            // `ActiveSelf`, to match the `IsVisible` that `Take` stored.
            chara.Back(record.Show);
            TransparentUtil.ApplyAlpha(obj, record.Show ? 1 : 0);
            Play(
                chara.FacialAnimator,
                record.facialAnimationStateNameHash,
                record.facialAnimationFixedTime,
                EventChara.FacialAnimationLayer
            );
        }
        else
            obj.ActiveSelf = record.Show;
        var animator = obj.Get<Animator>();
        Play(animator, record.animationStateNameHash, record.animationFixedTime, LayerOf(obj, animator));
        obj.Get<BlinkController>()?.ChangeAnimParam(record.blinkAnimParam);
        obj.Get<EventAudioVoiceEvent>()?.EnableLightOn(record.IsEyesLightOn);
    }

    /// <summary>Only the upper layer counts for the robot: its legs move independently.</summary>
    static int LayerOf(SceneObject obj, Animator? animator) =>
        obj.Name == EventChara.ObjectNamePrefix + EventChara.PlayerName
            ? Math.Max(0, animator?.LayerIndex(EventChara.UpperLayer) ?? 0)
            : 0;

    /// <summary>
    /// Turns the share played into a time: a state of length 2 at 0.25 gives 0.5. Without an
    /// animator or controller the state is 0, which `Play` skips.
    /// </summary>
    static (int State, float Time) StateOf(Animator? animator, int layer)
    {
        if (animator?.Controller is null)
            return default;
        var state = animator.Current(layer);
        return (state.Id, state.Length * state.NormalisedTime);
    }

    static void Play(Animator? animator, int state, float time, int layer)
    {
        // A state that the present controller lacks on this layer is skipped too, and the animator
        // goes on with what it was playing.
        if (state == 0 || animator?.HasState(state, layer) != true)
            return;
        // Comes before `GoTo`, which names no state and so can only move whatever the layer is
        // playing.
        animator.Play(state, 0, layer);
        animator.GoTo(time, layer);
    }
}
