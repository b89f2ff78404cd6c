/*
 * Carries the state of the visit segment as keyed data: the status that says which step is on, and
 * the round number.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The stage turns into a viewer's own room.</summary>
[LiveData(42600)]
public class VisitServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public VisitStatus Status;

    [Key(1002)]
    public int Round;
}

[LiveData(42610)]
public enum VisitStatus
{
    None = 0,
    OldPrepared = 1,
    Select = 2,
    Visit = 3,
    End = 4,
    Prepared = 5,
    Logo = 6,
}
