namespace Brevant;

/// Asks whether the player may be counted with the place that he came from: once in each run of the program.
public static class TrackingConsentUtil
{
    static bool s_IsAnswered;

    /// False, since the platform asks by itself.
    public static bool CanOpenDialog() => false;

    /// Asks the player. `onComplete` doesn't wait for the answer.
    public static void OpenDialog(Action? onComplete)
    {
        if (!s_IsAnswered)
            AppAdjust.RequestTrackingAuthorizationWithCompletionHandler(_ => s_IsAnswered = true);
        SaveData.I.System.SetShowAdjustPermission(false);
        onComplete?.Invoke();
    }
}
