namespace Brevant;

/// Asks once whether the player may be counted with the place that he came from.
public static class TrackingConsentUtil
{
    /// The action doesn't wait for the answer.
    public static void OpenDialog(Action? onComplete)
    {
        SaveData.I.System.SetShowTrackingPermission(false);
        onComplete?.Invoke();
    }
}
