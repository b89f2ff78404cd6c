namespace Brevant.Audio;

/// Which sounds come with the program, and which stay loaded for good.
public static class AudioUtility
{
    static readonly HashSet<SoundId.BGM> BuildInBgm = [SoundId.BGM.MyRoom, SoundId.BGM.Home, SoundId.BGM.Title];

    static readonly HashSet<SoundId.SE> BuildIn =
    [
        SoundId.SE.ButtonOk, SoundId.SE.ButtonCancel, SoundId.SE.ButtonBack, SoundId.SE.ButtonBigOk, SoundId.SE.MyRoomObjectMove, SoundId.SE.MyRoomObjectPlace,
        SoundId.SE.MyRoomObjectStore, SoundId.SE.MyRoomWallChange, SoundId.SE.MyRoomTileChange, SoundId.SE.MyRoomFloorPlus, SoundId.SE.MyRoomFloorMinus,
        SoundId.SE.MyRoomObjectSell,
    ];

    public static readonly SoundId.SE[] CommonSe =
    [
        SoundId.SE.ButtonOk, SoundId.SE.ButtonCancel, SoundId.SE.Touch, SoundId.SE.ButtonBack, SoundId.SE.JemCountLoop, SoundId.SE.JemCountLoopLast, SoundId.SE.PurchaseJem,
        SoundId.SE.ButtonTab, SoundId.SE.Slider, SoundId.SE.ButtonBigOk, SoundId.SE.NoticeAppeared, SoundId.SE.NoticePopupWindow, SoundId.SE.NoticePopupSlide,
        SoundId.SE.MyRoomCameraPhoto,
    ];

    public static bool IsBuildInBgm(SoundId.BGM id) => BuildInBgm.Contains(id);
    public static bool IsBuildIn(SoundId.SE id) => BuildIn.Contains(id);
    public static bool IsButtonSE(SoundId.SE id) => CommonSe.Contains(id);
}
