/*
 * Shows the last photo with buttons to cancel, download or share, which it only reports through
 * the dispatcher; `ARShareController` does the work. The dialog is made once and then reused:
 * `Init` for the first photo, `Show` and `SetImage` for later ones. After a save, `ShowSaveText`
 * shows a message for a while and then calls back, which lets the controller close the dialog.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A photo that was just taken, and what can be done with it.</summary>
public class UIARShareDialog : Component
{
    public const string AssetPath = "UI/UIARShareDialog";

    // `CaptureFrameX` and `CaptureFrameY` say how much larger the frame is than the photo.
    const float WaitTime = 1,
        TimeToReadFolder = 4,
        CaptureFrameX = 222,
        CaptureFrameY = 216;

    SceneObject m_SaveRoot;
    Picture m_Capture;
    Box m_CaptureWindow;
    Text m_SaveText;
    IDispatcher m_Dispatcher;
    bool m_IsBeforeShow;

    public enum Event
    {
        OnClickCancel,
        OnClickDownload,
        OnClickShare,
    }

    /// <summary>True while it is shown or paused.</summary>
    public bool IsActive => m_IsBeforeShow;

    public void Init(Texture image, IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        Show();
        SetImage(image);
    }

    /// <summary>Shows the photo, and gives the frame its shape.</summary>
    public void SetImage(Texture image)
    {
        m_Capture.Texture = image;
        // Without the cast, whole-number division would turn 1500 / 1000 into 1.
        var shape = (float)image.Height / image.Width;
        m_Capture.Box.Size = m_Capture.Box.Size with { Y = m_Capture.Box.Size.X * shape };
        // The border is taken off the width before scaling, and its height is added after. A 1000
        // x 2000 photo has shape 2, so a frame 722 wide leaves 500 for the picture and becomes 2 *
        // 500 + 216 = 1216 high.
        m_CaptureWindow.Size = m_CaptureWindow.Size with
        {
            Y = shape * (m_CaptureWindow.Size.X - CaptureFrameX) + CaptureFrameY,
        };
    }

    public void Show()
    {
        // Clears the saved message that an earlier photo may have left.
        m_SaveRoot.ActiveSelf = false;
        Object.ActiveSelf = m_IsBeforeShow = true;
    }

    public void Hide() => Object.ActiveSelf = m_IsBeforeShow = false;

    public void Pause() => Object.ActiveSelf = false;

    public void Resume() => Object.ActiveSelf = m_IsBeforeShow;

    public void ShowSaveText(Action onComplete, string folder = "")
    {
        m_SaveText.Value =
            $"{MessageDataManager.I.GetMessage(MessageId.CommonData.ARShareSavedMessage)}\n{folder}".Trim();
        m_SaveRoot.ActiveSelf = true;
        Run(Wait(folder == "" ? WaitTime : TimeToReadFolder, onComplete));
    }

    static IEnumerator Wait(float seconds, Action onComplete)
    {
        yield return WaitFor.RealSeconds(seconds);
        onComplete();
    }

    void OnClickCancel() => m_Dispatcher.Dispatch(Event.OnClickCancel);

    void OnClickDownload() => m_Dispatcher.Dispatch(Event.OnClickDownload);

    void OnClickShare() => m_Dispatcher.Dispatch(Event.OnClickShare);
}
