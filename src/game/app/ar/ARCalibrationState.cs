namespace Brevant;

/// Whether the scene has its place in the real room.
public enum ARCalibrationState
{
    UnCalibrated,
    Calibrating,
    Calibrated,
}

/// Wants to know how the AR of a live stands. It hears the present state at once.
public interface IARObserver
{
    void OnChangeARActive(bool active);
    void OnChangeARCaliblate(ARCalibrationState state);
    void OnChangeScale(float scale);
}
