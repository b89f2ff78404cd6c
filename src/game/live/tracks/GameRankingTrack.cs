/*
 * Waits in a task until the instrument track with TargetTrackID has an object with a board among
 * its children, then sets that board once. Neither the track nor its object has to exist when this
 * track starts.
 */
using System.Collections;
using Brevant.Live.Service;
using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>Fills a board of ranks on the stage once that stands there. Changes come as further tracks.</summary>
public class GameRankingTrack : TrackBase<GameRankingTrackInfo>
{
    RunningTask? m_Coroutine;

    protected override void OnInitialize(GameRankingTrackInfo info) => m_Coroutine = Run(Observe());

    IEnumerator Observe()
    {
        GameRankingBoardInformation? board = null;
        yield return WaitFor.Until(() =>
            (
                board = Comm
                    ?.Tracks?.Find<InstrumentTrack>(Info.TargetTrackID)
                    ?.Object.GetInChildren<GameRankingBoardInformation>()
            )
                is not null
        );
        // Info is read after the wait, so the board gets it as it stands now.
        board!.Set(Info);
    }

    protected override void OnSync(GameRankingTrackInfo info) { }

    protected override void OnDispose()
    {
        m_Coroutine?.Stop();
        base.OnDispose();
    }
}
