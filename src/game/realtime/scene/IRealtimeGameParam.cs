using Brevant.Net;
using Brevant.Realtime;

namespace Brevant;

/// What a live hands to the scene of a realtime game.
public interface IRealtimeGameParam
{
    /// The class of the scene.
    Type SceneType { get; }
    int LiveId { get; }

    /// The player answered with his voice.
    bool CanTalk { get; }
    IRealtimeGameService Service { get; }
    CutInBannerSetting? CutInBannerSetting { get; }
}
