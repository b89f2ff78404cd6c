/*
 * Ask shows a copy of the built-in dialog, and both buttons and the back key end in Close, which
 * hands the answer to the caller's callback. Nothing is stored here; the callers remember the
 * answer.
 */
namespace Brevant.DesktopPhone;

/// <summary>The device's own permission dialog, which covers the game.</summary>
public sealed class PermissionDialog : DevicePage
{
    Text m_Message;
    Action<bool> answer;

    internal static void Ask(string permission, Action<bool> answer)
    {
        var dialog = BuiltIn.Load<SceneObject>("Device/Permission")!.Copy().Get<PermissionDialog>()!;
        dialog.Object.KeepAcrossScenes();
        dialog.answer = answer;
        dialog.m_Message.Value = $"“{Settings.Get("DeviceName", "Brevant")}”に{NameOf(permission)}を許可しますか？";
    }

    /// <summary>
    /// Whatever is neither camera nor microphone is named as the location, so a new permission
    /// needs its own case.
    /// </summary>
    internal static string NameOf(string permission) =>
        permission switch
        {
            RuntimePermissionManager.Camera => "カメラの使用",
            RuntimePermissionManager.Voice => "マイクの使用",
            _ => "位置情報の使用",
        };

    void OnClickAllow() => Close(true);

    void OnClickDeny() => Close(false);

    protected override void OnBackKey() => OnClickDeny();

    void Close(bool isGranted)
    {
        // The dialog goes first because the callback may open a page of its own, as ImagePicker
        // does with the camera.
        Object.Destroy();
        answer(isGranted);
    }
}
