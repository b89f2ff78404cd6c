namespace Brevant;

/// <summary>Asks for the player's consent to attribution tracking, once in each run of the program.</summary>
public static class TrackingConsentUtil
{
    static bool s_IsAnswered;

    /// <summary>False, since the platform asks by itself.</summary>
    public static bool CanOpenDialog() => false;

    /// <summary>Asks the player. `onComplete` doesn't wait for the answer.</summary>
    public static void OpenDialog(Action? onComplete)
    {
        if (!s_IsAnswered)
            AppAdjust.RequestTrackingAuthorizationWithCompletionHandler(_ => s_IsAnswered = true);
        SaveData.I.System.SetShowAdjustPermission(false);
        onComplete?.Invoke();
    }
}
