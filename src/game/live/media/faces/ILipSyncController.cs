namespace Quorix.Pelloma.LipSync;

/// <summary>Raised to close the mouth.</summary>
public delegate void LipSyncResetMouseEvent();

/// <summary>Raised to set the weight of a vowel's mouth shape.</summary>
public delegate void LipSyncSetMouseValueEvent(LIPSYNC_VOWEL vowel, float rate);

/// <summary>Controls a mouth.</summary>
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
