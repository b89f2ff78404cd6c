/*
 * Holds the fixed asset lists and the engine scene folder that scenes share, and the parameter
 * object that describes a change of scene. Directory ends in a slash because callers append the
 * bare name: GameProgram.Begin adds "Main" and loads App/Scenes/Main.
 */
using SE = SoundId.SE;

namespace Brevant;

public static class SceneConstants
{
    /// <summary>Where the engine scenes lie.</summary>
    public const string Directory = "App/Scenes/";

    /// <summary>Every scene downloads these first.</summary>
    public static readonly AtlasType[] CommonRequiredAtlas =
    [
        AtlasType.CommonUI,
        AtlasType.Menu,
        AtlasType.Option,
        AtlasType.Shop,
        AtlasType.PresentBox,
        AtlasType.Member,
        AtlasType.AR,
        AtlasType.LiveTop,
        AtlasType.YellCommon,
    ];

    public static readonly AtlasType[] MapRequiredAtlas = [AtlasType.Map, AtlasType.MapBattle, AtlasType.MapOutGame];

    /// <summary>
    /// Here readonly protects only the reference: the array's elements can still be overwritten,
    /// and such a write would reach all who read the list, so treat it as constant.
    /// </summary>
    public static readonly SE[] LiveCommonRequireSe =
    [
        SE.LiveAddPoint,
        SE.LiveCount,
        SE.LiveStart,
        SE.LiveEnd,
        SE.LiveHit,
        SE.LiveLogo,
        SE.LiveSuccess,
        SE.LiveFailed,
        SE.LiveTouchCell,
        SE.LiveCracker,
        SE.LiveRemainCount,
        SE.LiveUITap,
        SE.Granede,
        SE.GayaClap01_01,
        SE.GayaLaugh01_01,
        SE.GayaLaugh02_01,
        SE.GayaLaugh03_01,
        SE.GayaClap02_01,
        SE.GayaClap03_01,
        SE.GayaWow01_01,
        SE.GayaWow02_01,
        SE.GayaWow03_01,
        SE.GayaSingWow01_01,
        SE.SwitcherKawaiiNormal,
        SE.SwitcherOhNormal,
        SE.SwitcherHeeNormal,
        SE.SwitcherEeeSmall,
        SE.SwitcherLaugh,
        SE.SwitcherApplause,
        SE.SwitcherApplause2,
        SE.SwitcherHeeNormal2,
        SE.SwitcherWaa,
        SE.SwitcherSingWaa,
    ];

    public static readonly string[] LiveCommonTrackObject = ["GameRankingBoard"];
}

/// <summary>Where `AbstractEvent.ChangeScene` leads.</summary>
public class ChangeSceneParam
{
    /// <summary>
    /// A runtime type, so the compiler checks neither that it is a scene nor that Param, a plain
    /// object, suits it; whoever fills this in has to match the two.
    /// </summary>
    public required Type Change;
    public object? Param;

    /// <summary>The engine scene is loaded afresh when the scene changes to one of its own class.</summary>
    public bool ReloadEngineSceneIfSameType;
}
