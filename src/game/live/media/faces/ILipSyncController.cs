namespace Quorix.Pelloma.LipSync;

/// Raised to close the mouth.
public delegate void LipSyncResetMouseEvent();

/// Raised to set the weight of a vowel's mouth shape.
public delegate void LipSyncSetMouseValueEvent(LIPSYNC_VOWEL vowel, float rate);

/// Controls a mouth.
public interface ILipSyncController
{
    event LipSyncResetMouseEvent? OnLipSyncResetMouseEvent;
    event LipSyncSetMouseValueEvent? OnLipSyncSetMouseValueEvent;
}

public enum LIPSYNC_VOWEL
{
    Aa = 0,
    E = 1,
    Ih = 2,
    Oh = 3,
    Ou = 4,
}
