/*
 * Plays the states of one controller layer, with at most one cross-fade at a time. Play only notes
 * a wish; Advance moves time on, then takes the wish, then the first open transition, then follows
 * states that have ended. Events go to the shared ControllerPlayer, which resets used triggers
 * after all layers have advanced. Show then hands the motions and their weights to MovedValues.
 */
namespace Engine;

/// <summary>One layer of a controller at work.</summary>
internal sealed class LayerPlayer
{
    /// <summary>States of no length may lead on to one another within one frame, but not for ever.</summary>
    const int MostStatesAtOnce = 16;

    readonly ControllerPlayer player;
    readonly ControllerLayer layer;

    /// <summary>Motions that ended in this step. Their last values are still written, however far the step went beyond the end, unless the next state has values of its own.</summary>
    readonly List<Motion> ended = [];
    /// <summary>
    /// The second is meaningful only while isFading.
    /// </summary>
    PlayedState current,
        next;
    /// <summary>
    /// Length of the cross-fade and the time spent in it, in seconds. Enter starts a fade only for
    /// a length above 0, so dividing by it is sound while isFading.
    /// </summary>
    float fade,
        faded;
    /// <summary>
    /// Frozen means that a fade was cut short: current neither advances nor shows, and the held
    /// values take its place. Fresh means that the first step after a reset counts as 0 seconds, so
    /// the start is shown.
    /// </summary>
    bool isFading,
        isFrozen,
        isFresh;
    ControllerState? wanted;
    float? wantedFrom;
    float wantedFade;

    public LayerPlayer(ControllerPlayer player, int index)
    {
        this.player = player;
        layer = player.Controller.Layers[index];
        Reset();
    }

    public string Name => layer.Name;
    public bool IsFading => isFading;
    public AnimatorState Current => current.Snapshot;
    public AnimatorState Next => isFading ? next.Snapshot : default;

    public float Way => isFading ? float.Lerp(current.Way, next.Way, faded / fade) : current.Way;

    public void Reset()
    {
        current = new PlayedState(player.Controller, layer.States.Length > 0 ? layer.States[0] : null);
        isFading = isFrozen = false;
        isFresh = true;
        wanted = null;
    }

    public bool Has(NameId state) => layer.Find(state) is not null;

    /// <summary>The state plays from the next step on.</summary>
    public void Play(NameId state, float fadeSeconds, float? from)
    {
        // A name that the layer lacks leaves no wish and drops an earlier one.
        wanted = layer.Find(state);
        wantedFrom = from;
        wantedFade = fadeSeconds;
    }

    public void GoTo(float seconds)
    {
        // Taken first, so that the jump applies to the state just asked for.
        TakeWish();
        if (isFading)
            next.GoTo(seconds);
        else
            current.GoTo(seconds);
    }

    public void Advance(float seconds)
    {
        if (isFresh)
        {
            isFresh = false;
            current.Advance(0, player.Events);
        }
        else
            Move(seconds);
        TakeWish();
        if (FindPassage() is { } passage)
        {
            player.UseTriggers(passage);
            Enter(passage.To, passage.Fade, 0);
        }
        FollowEnds();
    }

    void Move(float seconds)
    {
        if (!isFrozen)
            current.Advance(seconds, player.Events);
        if (!isFading)
        {
            FollowEnds();
            return;
        }
        next.Advance(seconds, player.Events);
        // Playing backwards also brings the fade to its end.
        faded += Math.Abs(seconds);
        if (faded >= fade)
            EndFade();
    }

    void FollowEnds()
    {
        // Each state starts with the time left over: at a SinceEnd of 0.2 the next one enters 0.2
        // late. Nothing is followed during a fade; EndFade catches up.
        for (
            var i = 0;
            i < MostStatesAtOnce && !isFading && current.State?.Then is { } then && current.SinceEnd >= 0;
            i++
        )
        {
            if (current.Motion is { } done)
                ended.Add(done);
            Enter(then, 0, current.SinceEnd);
        }
    }

    void TakeWish()
    {
        if (wanted is not { } state)
            return;
        wanted = null;
        // Asking for the playing state without a start place doesn't restart it.
        if (wantedFrom is null && state == (isFading ? next : current).State)
            return;
        Enter(state, wantedFade, 0);
        // The place is a share of the motion: 0.5 of 2 seconds goes to 1. Enter has run, so
        // isFading tells which field holds the new state.
        if (wantedFrom is { } from)
            (isFading ? ref next : ref current).GoTo(from * (player.Controller.MotionOf(state)?.Length ?? 0));
    }

    ControllerPassage? FindPassage()
    {
        // During a fade, transitions leave from the state being faded to.
        var from = isFading ? next.State : current.State;
        foreach (var passage in layer.Passages)
            if (
                (passage.From is null ? passage.HasTrigger || passage.To != from : passage.From == from)
                && player.AreOpen(passage.Conditions)
            )
                return passage;
        return null;
    }

    void Enter(ControllerState state, float fadeSeconds, double late)
    {
        var entered = new PlayedState(player.Controller, state);
        entered.Advance(late, player.Events);
        if (fadeSeconds <= 0)
        {
            current = entered;
            isFading = isFrozen = false;
            return;
        }
        // a fade that is cut short goes on from what it looked like
        isFrozen = isFading;
        // Must follow the line above, or every fade would count as cut short.
        isFading = true;
        next = entered;
        fade = fadeSeconds;
        faded = 0;
        // Makes ControllerPlayer.Show hold the present values before the layers write.
        player.HoldsValues = true;
    }

    void EndFade()
    {
        current = next;
        isFading = isFrozen = false;
        FollowEnds();
    }

    public void Show(MovedValues values)
    {
        // Ended motions come first, so that those playing now are laid over them.
        foreach (var done in ended)
            values.Add(done, done.Length, 1);
        ended.Clear();
        if (!isFrozen && current.Motion is { } motion)
            values.Add(motion, current.Place, 1);
        // After 0.1 of a 0.25 second fade the weight is 0.4.
        if (isFading && next.Motion is { } coming)
            values.Add(coming, next.Place, faded / fade);
        values.EndLayer();
    }
}
