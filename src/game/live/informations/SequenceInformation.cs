using Brevant.Realtime;
using Brevant.Sequence;
using Quorix.Sequences;
using Played = Quorix.Sequences.Sequence;

namespace Brevant.Share;

/// <summary>The sequences that the live can play on a stage object.</summary>
public class SequenceInformation : Component, IInstrumentCustomData, IPlaySoundEventHandler, ILiveTrackEventHandler
{
    /// <summary>Seconds from an event of the live to its sequence.</summary>
    public float Delay;
    public bool IsAutoPlay = true;
    public bool IsAutoDestroy;
    public SequenceInfo[] MultipleSequences = [];

    /// <summary>Loops when the chosen sequence is over.</summary>
    public Played? LastLoopSequence;

    [Serializable]
    public class SequenceInfo
    {
        public Played Sequence;
        public string Tag = "";
    }

    public Action<int>? OnPlaySe { get; set; }
    public Action<LiveTrackEvent>? OnEvent { get; set; }

    /// <summary>The director on the same object.</summary>
    public Director? Director { get; private set; }
    public Played? DefaultSequence { get; private set; }

    protected override void OnCreated()
    {
        Director = Object.Get<Director>();
        if (Director is null)
            return;
        DefaultSequence = Director.Sequence;
        Director.Prepare(
            [
                .. MultipleSequences
                    .Select(one => one.Sequence)
                    .Append(LastLoopSequence)
                    .Append(DefaultSequence)
                    .OfType<Played>(),
            ],
            clear: false
        );
        Director.UserData = this;
        Director.Pause();
        if (GameSync.IsValid)
            Object.Add<SyncSimpleSequenceTrack>().Init(this, Director);
    }

    /// <summary>Null beyond the last one.</summary>
    public Played? GetSequence(int index) =>
        MultipleSequences.Length == 0 ? DefaultSequence : MultipleSequences.ElementAtOrDefault(index)?.Sequence;
}
