namespace Brevant;

/// <summary>Whether the scene has its place in the real room.</summary>
public enum ARCalibrationState
{
    UnCalibrated,
    Calibrating,
    Calibrated,
}

/// <summary>Observes the AR state of a live. It gets the current state at once.</summary>
public interface IARObserver
{
    void OnChangeARActive(bool active);
    void OnChangeARCaliblate(ARCalibrationState state);
    void OnChangeScale(float scale);
}
