/*
 * Numbers the engine's layers by name; GameProgram.Options walks 0 to 31 and hands the engine the
 * name of each, or an empty string where none is declared, as for 3 and 7.
 */
namespace Brevant;

/// <summary>A layer decides which cameras, lights and rays affect an object.</summary>
public enum Layer
{
    Default = 0,
    TransparentFX = 1,
    IgnoreRaycast = 2,
    Water = 4,
    UI = 5,
    PostProcessing = 8,
    Hide = 9,
    UI3D = 10,
    SystemGUI = 11,
    NoDraw = 12,
    IgnoreLive = 13,
    IgnoreTV = 14,
    LiveGift = 15,
    IgnoreMapRaycast = 16,
    StepOver = 17,
    EventUI = 18,
    ObjectOnMap = 19,
    Focus = 20,
    ShootingObject = 22,
    HighLight = 23,
    Player = 26,
    LiveStage = 27,
    ARCaribrate = 28,
    Sequence = 29,
    ShadowForLightmap = 30,
    Background = 31,
}
