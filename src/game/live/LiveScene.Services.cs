using System.Collections;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.LiveSceneGimmick;
using Brevant.Net;
using Brevant.Share.UserRoom;
using Quorix.SimpleEvent;
using Rendering;
using Settings = Rendering.Settings;

namespace Brevant;

// What a live does for its stage and its performers, and what the server hears of the viewer's settings.
public partial class LiveScene
{
    const string TvScreen = "ef_TvScreen";

    /// <summary>Seconds for which somebody must watch a live before the attribution service hears of it.</summary>
    const int LeastWatchTime = 300;
    ARController? m_ARController;
    RunningTask? m_CountingView;

    /// <summary>Tells the attribution service of the first and the third live that somebody watches.</summary>
    void CountView(LiveParam joined)
    {
        Action<string>? send = joined.LiveJoinCount switch
        {
            0 => AppAdjust.SendEventLiveFirstView,
            2 => AppAdjust.SendEventLive3rdView,
            _ => null,
        };
        if (send is not null && joined.LiveWatchTime <= LeastWatchTime)
            m_CountingView = Run(SendAfter(LeastWatchTime - joined.LiveWatchTime, send));
    }

    static IEnumerator SendAfter(int seconds, Action<string> send)
    {
        yield return WaitFor.RealSeconds(seconds);
        send(UserManager.I.UserData.Id);
    }

    /// <summary>Sets up a part of the stage that has come.</summary>
    [EventHandler(SceneTrack.Event.OnLoadScene)]
    void OnLoadScene(string path)
    {
        if (EngineScene.Find(Path.GetFileName(path)) is not { } scene)
            return;
        foreach (var root in scene.Roots)
            root.Get<TransparentControll>()?.Enable(LiveCameraManager.GetCameraView);
        ColorStage(path);
        if (Settings.GetQuality() != GraphicsSettings.Quality.Low)
            SwitchOnTelevision(scene);
    }

    /// <summary>Gives the stage the colours with which the live begins there, unless a song brings its own.</summary>
    void ColorStage(string path)
    {
        var stages = Param?.LiveInfo.DataSet?.LiveInitialize?.LiveStages ?? [];
        if (SceneObject.FindAny<SingService>() is not null)
            return;
        var colors = new StageColors(this);
        colors.Load(Array.Find(stages, stage => stage.Path == path)?.ColorAssetId ?? 0);
        colors.Show();
    }

    static void SwitchOnTelevision(EngineScene scene)
    {
        foreach (var root in scene.Roots)
        foreach (var screen in root.GetAllInChildren<Picture>(inactiveToo: true))
            if (screen.Object.Name == TvScreen)
                ResourcesUtility
                    .Instantiate(TvTexture.AssetPath, screen.Object.Parent!.Transform)
                    .Get<TvTexture>()!
                    .Setup(screen);
    }

    [EventHandler(UILiveHeader.Event.SwitchARMode)]
    void OnSwitchARMode(bool isAR) => NetworkManager.I.Request(new LiveArModeApi { Param = { IsAr = isAR } }, false);

    [EventHandler(UILiveOption.Event.OnChangeTvBack)]
    void OnChangeCameraModeToRuravazoCamera(bool isAuto) =>
        NetworkManager.I.Request(new UserSettingUpdateLiveAutoTvApi { Param = { IsAutoTv = isAuto } }, false);

    [EventHandler(LivePointEffectController.Event.AddPoint)]
    void OnAddLivePoint(int total) => m_CurrentLivePoint = total;

    [EventHandler(AvatarOrnament.Event.Create)]
    void OnAvatarOrnamentCreate(AvatarOrnament ornament) =>
        ornament.SetPellomaOrnamentSettings(Param!.LiveInfo.DataSet?.DefaultOrnamentSettings);
}
