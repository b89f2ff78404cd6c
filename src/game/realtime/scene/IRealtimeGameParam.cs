using Brevant.Net;
using Brevant.Realtime;

namespace Brevant;

/// The parameters that a live passes to the scene of a realtime game.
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
