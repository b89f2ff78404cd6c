/*
 * Describes a transition on its track by how far it has come and which effect it uses. In both
 * enums None is 0, which is also what a field holds when nothing has set it.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43000)]
public class TransitionServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public TransitionStatus Status;

    [Key(1002)]
    public TransitionEffectType EffectType;
}

[OldLiveData(43010)]
public enum TransitionStatus
{
    None = 0,
    Prepared = 1,
    Play = 2,
    End = 3,
}

[OldLiveData(43001)]
public enum TransitionEffectType
{
    None = 0,
    Transition = 1,
    Emergency = 2,
}
