/*
 * Hands a received ranking to the board's callback, but only when its revision is newer than the
 * last one shown.
 */
using Brevant.Live.Service;

namespace Brevant.Realtime;

/// <summary>Receives the content of a ranking board.</summary>
public sealed class SyncGameRankingHandler : SyncTrackHandlerBase<GameRankingTrackInfo>
{
    Action<GameRankingTrackInfo>? m_Applier;
    GameRankingTrackInfo? m_Received;

    /// <summary>Shows it on the board.</summary>
    public void SetApplyer(Action<GameRankingTrackInfo> board) => m_Applier = board;

    public void Set(GameRankingTrackInfo info) => UpdateValue(info);

    protected override void OnReceive(GameRankingTrackInfo data)
    {
        // With nothing received yet the comparison with null is false, so the first record passes.
        // After revision 5, another 5 or a 4 is dropped and 6 is shown.
        if (m_Received?.Revision >= data.Revision)
            return;
        m_Received = data;
        m_Applier?.Invoke(data);
    }
}
