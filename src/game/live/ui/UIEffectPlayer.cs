/*
 * Turns calls for effects into messages to the effect panel, through a static dispatcher that the
 * methods share. `Initialize` sets it and `Abort` clears it; between the two,
 * `CommonEffectRegister` has the common effects loaded and `CommonEffectUnregister` gives them up.
 * Playing ends in `Show`, whose trigger hears the named events of the motion; methods that return
 * a future for one effect complete it from there and hide the effect. Short names from
 * `CommonEffect` become whole ones in `AssetName`, while `Play` and the logo methods expect whole
 * names.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Plays short effects on the effect layer of the current live. Returned futures complete at the end of the effect. Without a live nothing plays.</summary>
public static class UIEffectPlayer
{
    /// <summary>The animation event at the end of an effect.</summary>
    const string End = "end";

    /// <summary>
    /// Null outside a live; `Send` then drops the message.
    /// </summary>
    public static IDispatcher? m_dispatcher;

    public static void Initialize(IDispatcher dispatcher) => m_dispatcher = dispatcher;

    /// <summary>
    /// Must follow `CommonEffectUnregister`, whose messages need the dispatcher.
    /// </summary>
    public static void Abort() => m_dispatcher = null;

    /// <summary>Completes when all effects are loaded. One that fails to load is skipped and never plays.</summary>
    public static IFuture<SceneObject[]> CommonEffectRegister()
    {
        // Gives each effect two futures. The panel settles `instantiating`, which may fail;
        // `settled` then succeeds, with null after a failure, so one missing effect doesn't fail
        // the whole.
        var waiting = Array.ConvertAll(CommonEffect.EffectNames, name =>
        {
            var instantiating = new Future<SceneObject>();
            var settled = new Future<SceneObject?>();
            instantiating.Observe((effect, _) => settled.Success(effect));
            Send(UILiveEffect.ReceivedEvent.Register, new UILiveEffect.RegisterParam(AssetName(name), instantiating));
            return (IFuture<SceneObject?>)settled;
        });
        // Removes the nulls, so [a, null, c] becomes [a, c] and positions no longer match
        // `EffectNames`.
        return Future.Combine(waiting).Concat(effects => effects.OfType<SceneObject>().ToArray());
    }

    public static void CommonEffectUnregister()
    {
        foreach (var name in CommonEffect.EffectNames)
            Send(UILiveEffect.ReceivedEvent.Unregister, AssetName(name));
    }

    /// <summary>Hides all common effects except those whose short names are in `ignore`.</summary>
    public static void CommomEffectAllHide(string[]? ignore = null)
    {
        // The comparison with `true` also covers a null `ignore`, for which `Contains` isn't
        // called and each effect is hidden.
        foreach (var name in CommonEffect.EffectNames)
            if (ignore?.Contains(name) != true)
                Send(UILiveEffect.ReceivedEvent.Hide, AssetName(name));
    }

    /// <summary>`asset` is a whole name; `onTrigger` hears all events of its motion.</summary>
    public static IFuture<bool> Play(
        string asset,
        SoundId.SE se,
        Action<string, SceneObject>? onTrigger = null,
        object? userParam = null
    )
    {
        var over = new Future<bool>();
        Show(
            asset,
            se,
            (name, effect) =>
            {
                // Completes the future and hides the effect before passing `end` on, so
                // `onTrigger` hears it last.
                if (name == End)
                {
                    over.Success(true);
                    Hide(asset);
                }
                onTrigger?.Invoke(name, effect);
            },
            userParam
        );
        return over;
    }

    public static void PlayEnd(SoundId.SE se) => PlayCommon(CommonEffect.End, se);

    public static IFuture<bool> PlayStart(bool isTutorial, SoundId.SE se) =>
        PlayCommon(isTutorial ? CommonEffect.Start_Pracice : CommonEffect.Start, se);

    public static void PlayTimeup(SoundId.SE se) => PlayCommon(CommonEffect.Timeup, se);

    public static void PlayCorrectOrWrong(bool isCorrect) =>
        PlayOutcome(isCorrect, CommonEffect.Correct, CommonEffect.Wrong);

    public static void PlayHitOrMiss(bool isCorrect) => PlayOutcome(isCorrect, CommonEffect.Hit, CommonEffect.Miss);

    public static void PlaySuccess() => PlayCommon(CommonEffect.Success, SoundId.SE.LiveSuccess);

    public static IFuture<bool> PlayComplete() => PlayCommon(CommonEffect.Complete, SoundId.SE.LiveSuccess);

    /// <summary>`countse` sounds with each number.</summary>
    public static IFuture<bool> PlayCount(SoundId.SE countse) => Count(countse, over => over.Success(true));

    /// <summary>Counts, then shows the start. Completes when both are over.</summary>
    public static IFuture<bool> PlayCount(bool isTutorial, SoundId.SE startse, SoundId.SE countse) =>
        Count(countse, over => PlayStart(isTutorial, startse).ObserveComplete(() => over.Success(true)));

    /// <summary>Calls `pointChange` when the points have reached the display.</summary>
    public static IFuture<bool> PlayAddPoint(int addPoint, Action? pointChange)
    {
        var over = new Future<bool>();
        var asset = AssetName(CommonEffect.AddPoint);
        Show(
            asset,
            SoundId.SE.LiveAddPoint,
            (name, _) =>
            {
                // Two events matter here: `end` reports the points but leaves the effect visible,
                // and `delete` hides it and completes the future.
                if (name == End)
                    pointChange?.Invoke();
                if (name != "delete")
                    return;
                Hide(asset);
                over.Success(true);
            },
            addPoint
        );
        return over;
    }

    /// <summary>The logo of a game, by its whole name. The rules follow it when there are any.</summary>
    public static void ShowLogo(string name, SoundId.SE se, bool isDescription) => Show(name, se, (_, _) =>
        {
            // Doesn't check the event's name: the first event of the logo's motion hides it.
            Hide(name);
            Send(UILiveDescription.ReceiveEvent.SetActive, isDescription);
        });

    public static void HideLogo(string name)
    {
        Send(UILiveDescription.ReceiveEvent.SetActive, false);
        Hide(name);
    }

    public static void SetCommonUI(string assetname, bool active)
    {
        // No trigger is passed, so nothing here hides the effect at its end; it stays until
        // another call does.
        if (active)
            Show(AssetName(assetname), SoundId.SE.None);
        else
            Hide(AssetName(assetname));
    }

    /// <summary>
    /// Shared by both counts. The event `se` sounds for each number, so the effect itself is shown
    /// without a sound. At the end `onEnd` decides when `over` completes: at once, or after the
    /// start effect, which is then asked for before the count is hidden.
    /// </summary>
    static IFuture<bool> Count(SoundId.SE countse, Action<Future<bool>> onEnd)
    {
        var over = new Future<bool>();
        var asset = AssetName(CommonEffect.Count);
        Show(asset, SoundId.SE.None, (name, _) =>
        {
            if (name == "se")
                SoundManager.I.PlaySe(countse);
            if (name != End)
                return;
            onEnd(over);
            Hide(asset);
        });
        return over;
    }

    static void PlayOutcome(bool isCorrect, string good, string bad) =>
        PlayCommon(isCorrect ? good : bad, isCorrect ? SoundId.SE.LiveGameCorrect : SoundId.SE.LiveGameLose);

    /// <summary>
    /// For short names; callers with a whole name use `Play` directly.
    /// </summary>
    static IFuture<bool> PlayCommon(string name, SoundId.SE se) => Play(AssetName(name), se);

    static void Show(
        string asset,
        SoundId.SE se,
        Action<string, SceneObject>? onTrigger = null,
        object? userParam = null
    ) => Send(UILiveEffect.ReceivedEvent.Show, new UILiveEffect.ShowParam(asset, onTrigger, se, userParam));

    static void Hide(string asset) => Send(UILiveEffect.ReceivedEvent.Hide, asset);

    static void Send<TEvent, T>(TEvent name, T parameter)
        where TEvent : struct, Enum => m_dispatcher?.Dispatch(name, parameter);

    static string AssetName(string name) => string.Format(CommonEffect.Assetpath, name);
}
