namespace Quorix.Pelloma.LipSync;

/// Closes the mouth.
public delegate void LipSyncResetMouseEvent();

/// How far the mouth is in the shape of a vowel.
public delegate void LipSyncSetMouseValueEvent(LIPSYNC_VOWEL vowel, float rate);

/// Tells a mouth how to move.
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
