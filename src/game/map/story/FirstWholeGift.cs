using Brevant;
using Quorix;
using Quorix.FutureEx;

/// <summary>The first gift of all becomes whole: a cut-scene shows how, and stands still while the player looks at what he has.</summary>
static class FirstWholeGift
{
    const string Path = "Sequence/Story/Demo001_01_TL/Demo001_01_TL",
        Look = "pause";
    const int Episode = 1,
        Whole = 100;

    static readonly SequenceFade.FadeParam s_Fade = new() { FadeType = SequenceFade.FadeType.BlackFade };

    public static bool IsDue(int? episode, Brevant.Net.ProgressRateInfo gift) =>
        episode == Episode && gift is { AcquiredProgressRate: > 0, CurrentProgressRate: >= Whole };

    /// <summary>`showResult` gets an action to call when the player has seen his gift. After a skipped cut-scene it is shown at the end.</summary>
    public static void Play(Action<Action> showResult, Action onEnd)
    {
        var isSeen = false;
        var events = new SequenceEvents
        {
            OnLoadScene = _ => SequenceFade.FadeIn(s_Fade),
            EndEvent = EventInjector.Convert(done => SequenceFade.FadeOut(s_Fade, done), ""),
        };
        events.AddKeyEvent(Look, holder =>
        {
            isSeen = true;
            var held = holder.HandledLock();
            var screen = SequenceManager.I.UIStacker.Get<UISequence>();
            screen?.ShowSkipButton(false);
            showResult(() =>
            {
                screen?.ShowSkipButton(true);
                held.Dispose();
            });
        });
        SequenceFade.FadeOut(s_Fade, () => SequenceManager
                .I.Play(Path, events)
                .ObserveComplete(() =>
                {
                    SequenceFade.FadeIn(s_Fade);
                    if (isSeen)
                        onEnd();
                    else
                        showResult(onEnd);
                }));
    }
}
