/*
 * Holds the interface of the room: it opens the home screen on the stacker, swaps the background,
 * and runs a second camera that films one piece of furniture into a texture. `Setup` must finish
 * before the rest is used, and it needs the effects and the main camera to exist. The scene then
 * changes the background with the view and waits on `UIBack` before it opens its gate.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The screens over the room, what is behind it, and the turntable that shows one piece of furniture.</summary>
public class MyRoomUIManager : Singleton<MyRoomUIManager>
{
    public enum BGType
    {
        None = 0,
        BG_00 = 1,
        BG_01 = 2,
        BG_02 = 3,
    }

    const string BGPath = "MyRoom/Effect/{0}";

    /// <summary>Where the backdrop of the turntable hangs before its camera: behind the largest piece.</summary>
    static readonly Vector3 BackdropPlace = new(0, -0.6f, 17);

    Camera m_captureCamera;
    MyRoomCaptureModel m_captureModel;
    AppUIStacker m_stacker;
    Box m_stackerRoot;
    UIBackGround m_uiBack;
    BGType m_bgType;
    Vector2 m_canvasSize;

    public AppUIStacker UIStacker => m_stacker;

    /// <summary>What the turntable shows.</summary>
    public Texture? CaptureTexture => m_captureCamera.Target;
    public UIBackGround UIBack => m_uiBack;
    public Vector2 CanvasSize => m_canvasSize;

    public IEnumerator Setup(
        IDispatcher dispatcher,
        bool isOther,
        HomeMapThumbnail[]? gameThumbList,
        HomeLiveThumbnail? liveThumb
    )
    {
        m_captureModel.Setup(m_captureCamera);
        // The camera stays off until a piece is shown; `StartCaptureModel` and `EndCaptureModel`
        // switch it on and off in pairs.
        m_captureCamera.Enabled = false;
        var backdrop = MyRoomEffectManager.I.ObjectBGEffect.Copy(m_captureCamera.Object);
        backdrop.Transform.LocalPosition = BackdropPlace;
        backdrop.SetLayer(Layer.Focus, true);
        m_canvasSize = m_stackerRoot.Size;
        m_uiBack.ChangeCamera(MyRoomCameraManager.I.MainCamera);
        // `None` equals the initial type, so in the user's own room nothing loads here; the scene
        // picks the background later through `ApplyEntranceSetting`.
        ChangeBG(isOther ? BGType.BG_02 : BGType.None);
        // Waits until the home screen is there, as a tutorial may send it messages right after.
        yield return m_stacker
            .Push<UIHome>(
                UIHome.AssetPath,
                new UIHome.Param
                {
                    Dispatcher = dispatcher,
                    IsOpenMyRoom = UserManager.I.IsQualifiedMyRoomOpen(),
                    GameThumbList = gameThumbList,
                    LiveThumb = liveThumb,
                }
            )
            .WaitForCompletion();
    }

    public void ChangeBG(BGType type)
    {
        // Asking for the current background again costs no reload.
        if (type == m_bgType)
            return;
        m_bgType = type;
        // `BG_01` gives the name `MyRoom_BG_01` and the path `MyRoom/Effect/MyRoom_BG_01`, so
        // renaming an enum member changes which asset is loaded.
        var name = $"MyRoom_{type}";
        m_uiBack.Load(string.Format(BGPath, name), name, null);
    }

    public void StartCaptureModel(MyRoomObject info)
    {
        m_captureCamera.Enabled = true;
        m_captureModel.StartCapture(info);
    }

    public void EndCaptureModel()
    {
        m_captureModel.EndCapture();
        m_captureCamera.Enabled = false;
    }

    /// <summary>Creates a screen outside the stacks, which closes by itself.</summary>
    public void CreateUI<T>(string path, Action<T>? onCreate = null)
        where T : Component => UIManager.I.CreateUI<T>(path, m_stackerRoot).ObserveSuccess(onCreate);
}
