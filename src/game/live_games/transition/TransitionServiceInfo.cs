/*
 * Tells TransitionService when and how to cover the screen: it acts only on the status Prepared,
 * and the effect type then chooses curtain or warning, None neither.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Covers the viewers' screens for a moment.</summary>
[LiveData(43000)]
public class TransitionServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public TransitionStatus Status;

    [Key(1002)]
    public TransitionEffectType EffectType;
}

[LiveData(43010)]
public enum TransitionStatus
{
    None = 0,
    Prepared = 1,
    Play = 2,
    End = 3,
}

[LiveData(43001)]
public enum TransitionEffectType
{
    None = 0,
    Transition = 1,
    Emergency = 2,
}
