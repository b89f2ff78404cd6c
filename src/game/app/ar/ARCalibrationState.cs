namespace Brevant;

/// Whether the scene has its place in the real room.
public enum ARCalibrationState
{
    UnCalibrated,
    Calibrating,
    Calibrated,
}

/// Observes the AR state of a live. It gets the current state at once.
public interface IARObserver
{
    void OnChangeARActive(bool active);
    void OnChangeARCaliblate(ARCalibrationState state);
    void OnChangeScale(float scale);
}
