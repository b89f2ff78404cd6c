/*
 * Runs the photo flow of an AR scene, from the camera button to the album or to sharing. `Init`
 * must come first, since it binds the handlers to the dispatcher through which the button and the
 * dialog report. A tap blocks input, hides the button and asks `ARManager` for a photo, which then
 * opens `UIARShareDialog`. From there the player cancels, saves through the `Save` coroutine or
 * shares; cancelling, and a finished or refused save, bring the button back. `m_CaptureTexture`
 * and `m_IsSaved` describe the last photo throughout.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Plugins;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Photos in AR: taken with the camera button, looked at, kept in the album or shared.</summary>
public class ARShareController : Component
{
    /// <summary>
    /// The quoted parts are literal text. Dots separate the time, as some systems forbid colons in
    /// file names: 13:05:09 becomes 13.05.09.
    /// </summary>
    const string PhotoName = "'ImageCaptureAR 'yyyy-MM-dd HH.mm.ss'.png'";

    IDispatcher m_Dispatcher;
    /// <summary>
    /// Not null while a capture or an album save begun by `Save` is running. `KeepPhoto` relies on
    /// this to avoid a second save.
    /// </summary>
    LockHandle? m_LockHandle;
    ARManager m_ARManager;
    UIARShareDialog? m_UIShareDialog;
    Texture? m_CaptureTexture;
    AppShareUtility m_shareUtility;
    bool isLive;

    /// <summary>True when the last photo is in the album.</summary>
    bool m_IsSaved;

    /// <summary>Dispatched to the owner of the camera button.</summary>
    public enum Event
    {
        OnShowUICamera,
        OnHideUICamera,
    }

    public bool IsActiveShareDialog => m_UIShareDialog is { IsActive: true };

    public void Init(ARManager arManager, IDispatcher dispatcher)
    {
        m_ARManager = arManager;
        m_Dispatcher = dispatcher;
        m_shareUtility = Object.Add<AppShareUtility>();
        dispatcher.Bind(this);
    }

    protected override void OnDestroyed()
    {
        // A capture or save may still be running, and without this its input lock would outlive
        // the component.
        Unlock();
        if (m_UIShareDialog.Exists())
            m_UIShareDialog.Object.Destroy();
    }

    public void SetupUIShareCameraForLive() => isLive = true;

    /// <summary>
    /// Only a live gets its button here; `ProfileARController` dispatches the same event itself.
    /// </summary>
    public void OnCalibrate()
    {
        if (isLive)
            m_Dispatcher.Dispatch(Event.OnShowUICamera);
    }

    public void HideUI()
    {
        m_Dispatcher.Dispatch(Event.OnHideUICamera);
        m_UIShareDialog?.Hide();
    }

    public void PauseUI() => m_UIShareDialog?.Pause();

    public void ResumeUI() => m_UIShareDialog?.Resume();

    [EventHandler(UILiveHeader.Event.ARCamera)]
    public void OnClickShareCamera_Live() => OnClickShareCamera();

    [EventHandler(UIARShareCamera.Event.OnClickCamera)]
    void OnClickShareCamera()
    {
        // Keeps a second tap from starting another capture before this photo arrives.
        Lock();
        m_Dispatcher.Dispatch(Event.OnHideUICamera);
        m_ARManager
            .Capture()
            .ObserveSuccess(photo =>
            {
                m_CaptureTexture = photo;
                m_IsSaved = false;
                if (m_UIShareDialog.Exists())
                {
                    m_UIShareDialog.Show();
                    m_UIShareDialog.SetImage(photo);
                }
                else
                {
                    // Only the first photo creates the dialog, and `Init` also shows it and sets
                    // the image. Later photos reuse it.
                    m_UIShareDialog = ResourcesUtility
                        .Instantiate(UIARShareDialog.AssetPath, Transform)
                        .GetInChildren<UIARShareDialog>()!;
                    m_UIShareDialog.Init(photo, m_Dispatcher);
                }
                Unlock();
            });
    }

    [EventHandler(UIARShareDialog.Event.OnClickCancel)]
    void OnClickShareDialogCancel()
    {
        m_UIShareDialog?.Hide();
        m_Dispatcher.Dispatch(Event.OnShowUICamera);
    }

    [EventHandler(UIARShareDialog.Event.OnClickDownload)]
    void OnClickShareDialogDownload()
    {
        if (!m_IsSaved)
            Run(Save());
    }

    IEnumerator Save()
    {
        if (!UserPermissionUtility.HasPermission(UserAuthType.WriteExternalStrage))
        {
            string title = Message(MessageId.CommonData.CofirmTitle),
                reason = Message(MessageId.CommonData.ARSharePermissionStorageMessage);
            // True only on the run that gives the explanation for the first time. That first
            // attempt shows the reason before the system asks; a later one finds the flag stored
            // and skips this, and `ExplainRefusal` then takes its longer path.
            var isExplained = !SaveData.I.Permission.IsStorageExplained;
            if (isExplained)
            {
                // Stored before the dialog opens, so the explanation counts as given even if the
                // app is closed while it shows.
                SaveData.I.Permission.SetIsStorageExplained(true);
                SaveData.I.Save();
                yield return UIManager.I.OpenSystemDialog(title, reason).WaitForCompletion();
            }
            var isGranted = false;
            yield return UserPermissionUtility
                .RequestPermission(UserAuthType.WriteExternalStrage, title, reason)
                .ObserveSuccess(granted => isGranted = granted)
                .WaitForCompletion();
            if (!isGranted)
            {
                yield return ExplainRefusal(isExplained, title, reason);
                OnClickShareDialogCancel();
                yield break;
            }
        }
        // Held until the album answers, so that no button can cancel or save again meanwhile.
        Lock();
        ImageUtility.RegisterTextureToPhotoLibrary(m_CaptureTexture!, (isSaved, photo) =>
        {
            Unlock();
            m_IsSaved = isSaved;
            // A failed save closes the dialog without a message and leaves `m_IsSaved` false.
            if (isSaved && m_UIShareDialog.Exists())
                m_UIShareDialog.ShowSaveText(OnClickShareDialogCancel, FolderOf(photo?.Uri));
            else
                OnClickShareDialogCancel();
        });
    }

    /// <summary>Returns the photo's folder, to show to the player. It is empty for an album that isn't a folder.</summary>
    static string FolderOf(string? photo) =>
        Uri.TryCreate(photo, UriKind.Absolute, out var place) && place.IsFile
            ? $"フォルダー：{Path.GetDirectoryName(place.LocalPath)}"
            : "";

    /// <summary>Saves the last photo in the album. Called when the scene ends before the player has decided about it.</summary>
    public void KeepPhoto()
    {
        // A photo that is being saved already needs no second save.
        if (
            !IsActiveShareDialog
            || m_LockHandle is not null
            || !UserPermissionUtility.HasPermission(UserAuthType.WriteExternalStrage)
        )
            return;
        m_UIShareDialog!.Hide();
        if (m_IsSaved)
            return;
        ImageUtility.RegisterTextureToPhotoLibrary(m_CaptureTexture!, (isSaved, photo) =>
        {
            // Told through `UIManager`, since the scene's own dialog is hidden and may be
            // destroyed by now. `Trim` drops the line break when there is no folder.
            if (isSaved)
                UIManager.I.OpenSystemDialog(
                    "",
                    $"{Message(MessageId.CommonData.ARShareSavedMessage)}\n{FolderOf(photo?.Uri)}".Trim()
                );
        });
    }

    // Explains what a first refusal means. After an earlier one it gives the reason again, and where to change the permission.
    static IEnumerator ExplainRefusal(bool isExplained, string title, string reason)
    {
        if (isExplained)
        {
            yield return UIManager
                .I.OpenSystemDialog("", Message(MessageId.CommonData.PermissionStorageErrorMessage))
                .WaitForCompletion();
            yield break;
        }
        yield return UIManager.I.OpenSystemDialog(title, reason).WaitForCompletion();
        // Not waited for, so `Save` goes on to close the photo dialog while this question is still
        // open.
        UIManager
            .I.OpenSystemConform(title, Message(MessageId.CommonData.ARSharePermissionStorageErrorMessage))
            .ObserveSuccess(opens =>
            {
                if (opens)
                    UserPermissionUtility.OpenSettings();
            });
    }

    [EventHandler(UIARShareDialog.Event.OnClickShare)]
    void OnClickShareDialogShare()
    {
        var file = Path.Combine(Device.CacheFolder, DateTime.Now.ToString(PhotoName));
        File.WriteAllBytes(file, m_CaptureTexture!.ToPng());
        // Null outside a live, and the message is then empty, so only the picture is shared.
        var live = (AppGameSceneManager.Instance?.GetCurrentScene() as LiveScene)?.Param?.LiveInfo.LiveData;
        var message = (live as LiveForUser)?.ShareMsgLiveAr ?? "";
        // An empty text would replace what the player has copied himself.
        if (message != "")
            UrlUtil.DoAction("copy:" + message);
        m_shareUtility.SetDefaultFacebookUsingOption();
        m_shareUtility.Share(message, "", file);
    }

    static string Message(MessageId.CommonData id) => MessageDataManager.I.GetMessage(id);

    /// <summary>
    /// Holds one handle at most: a second `Lock` changes nothing, and a single `Unlock` gives it
    /// back.
    /// </summary>
    void Lock() => m_LockHandle ??= InputManager.I.UIBlocker.HandledLock();

    void Unlock()
    {
        m_LockHandle?.Dispose();
        m_LockHandle = null;
    }
}
