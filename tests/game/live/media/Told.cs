/*
 * Stands in for a connection: it reports itself as initialised and realtime, answers Start, Stop
 * and Initialize with the same ready future, and ignores votes and resources, so that tests feed
 * the comm by themselves.
 */
using Brevant;
using Quorix;
using Quorix.Pelloma;

namespace Tests.Game.Live.Media;

/// <summary>A live that gets all its data from the test.</summary>
sealed class Told : PellomaCommImpl
{
    public override bool IsInitialized => true;
    public override bool IsRealtimeLive => true;
    public override bool CanAudioBuffering => true;

    public override IFuture<bool> Start() => FutureHelper.Successed;

    public override IFuture<bool> Stop() => FutureHelper.Successed;

    public override IFuture<bool> Initialize(PellomaCommBase comm, object? param) => Start();

    public override void SendVoteSelection(VoteSelection selection) { }

    public override void UpdateCdnResource(Brevant.Net.CdnResource resource) { }
}
