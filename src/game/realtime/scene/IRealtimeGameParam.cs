using Brevant.Net;
using Brevant.Realtime;

namespace Brevant;

/// <summary>The parameters that a live passes to the scene of a realtime game.</summary>
public interface IRealtimeGameParam
{
    /// <summary>The class of the scene.</summary>
    Type SceneType { get; }
    int LiveId { get; }

    /// <summary>The player answered with his voice.</summary>
    bool CanTalk { get; }
    IRealtimeGameService Service { get; }
    CutInBannerSetting? CutInBannerSetting { get; }
}
