using Brevant;
using Desktop;

namespace Tests.Game.Home;

/// <summary>Checks what a player sees when he is at home again, whatever he did in between.</summary>
static class HomeLook
{
    static readonly string[] s_Ways = ["ライブ", "おでかけ", "おへや", "ランキング", "おたより", "お知らせ"];

    /// <summary>True when he is at home and nothing lies over it: no screen, no view through the camera, and no story, which hides the home's buttons.</summary>
    public static bool IsAlone =>
        AppGameSceneManager.Instance is { IsBusy: false } scenes
        && scenes.GetCurrentScene() is MyRoomScene room
        && !room.IsEditState()
        && OutGameUIManager.I.UIStacker is { IsBusy: false, IsEmpty: true }
        && UIManager.I.UIGameStacker is { IsBusy: false, IsEmpty: true }
        && !InputManager.I.UIBlocker.IsLocked
        && SceneObject.FindAny<UIHome>() is not null
        && SceneObject.FindAny<UIEventControl>() is null
        && SceneObject.FindAny<ARManager>() is null;

    /// <summary>Names what isn't as it should be; empty when all is well.</summary>
    public static string Missing()
    {
        var home = SceneObject.FindAny<UIHome>()!.Object;
        var read = ScreenText.Read(home);
        var user = UserManager.I;
        string[] his = [user.UserName, $"{user.GetCurrentTotalGoldCount()}", $"{user.GetCoinAmount()}"];
        var music = SoundManager.I.IsBgmPlaying() ? SoundManager.I.GetBgmId() : SoundId.BGM.None;
        var blocked = home.GetAllInChildren<Button>()
            .Find(button => s_Ways.Any(ScreenText.Read(button.Object).Contains) && !Reach.CanPress(button));
        return OutGameUIManager.I.IsShowingNoticeUI ? "an end of the news that wait"
            : his.FirstOrDefault(words => !read.Replace(",", "").Contains(words)) is { } unknown
                ? $"{unknown} in {read}"
            : s_Ways.FirstOrDefault(way => !read.Contains(way)) is { } way ? $"the way to {way}"
            : blocked is not null ? $"a way to press {blocked.Object.Name} in place of {Reach.Under(blocked)}"
            : !MyRoomCameraManager.I.MainCamera.Enabled ? "the room, which nobody draws"
            : UICaptureImage3DScene.IsCreated() ? "the room in place of its picture"
            : UIManager.I.IsBlur ? "a sharp picture"
            : music != SoundId.BGM.Home ? $"the home's music, {music} plays"
            : Lent.Missing(SaveData.I.Option.GetFrameRate(), MainMixer.Snapshot.Default);
    }
}
