/*
 * Shakes the device through `Input`; the short and the default shake ask the saved setting first,
 * but `Vibrate` doesn't.
 */
namespace Brevant;

/// <summary>The device shakes, if the player likes that.</summary>
public static class VibrationUtil
{
    const int SHORT_VIBRATION_MILLISECONED = 5;

    /// <summary>
    /// False until the save data exists.
    /// </summary>
    static bool IsWanted => SaveData.IsValid() && SaveData.I.Map.IsVibration;

    /// <summary>
    /// `Input` takes seconds: 5 becomes 0.005.
    /// </summary>
    public static void Vibrate(int milliseconds) => Input.Vibrate(milliseconds / 1000f);

    public static void PlayShortVibration()
    {
        if (IsWanted)
            Vibrate(SHORT_VIBRATION_MILLISECONED);
    }

    public static void HandHeldVibrate()
    {
        if (IsWanted)
            Input.Vibrate();
    }
}
