namespace Quorix.Pelloma.Media;

/// <summary>How a performer's eyes blink, with a line for each expression.</summary>
public class BlinkSetting : DataAsset
{
    public BlinkParam Param = new();
    public BlinkAnimParam[] AnimParam = [];

    public BlinkAnimParam? GetAnimParam(string name) => Array.Find(AnimParam, param => param.AnimName == name);
}

[Serializable]
public class BlinkParam
{
    /// <summary>The chance of a second blink, in percent.</summary>
    public int TwiceRate;

    // Blend shapes of both eyes and of each.
    public int CloseIndex,
        CloseLIndex,
        CloseRIndex;
    public float CloseSec = 0.1f,
        OpenSec = 0.1f;

    // From 0, open, to 1, closed.
    public Curve CloseCurve = Curve.Line(0, 0, 1, 1),
        OpenCurve = Curve.Line(0, 1, 1, 0);
}

/// <summary>Weights of the blend shapes with open and closed eyes.</summary>
[Serializable]
public class BlinkAnimParam
{
    /// <summary>The animator state of the expression.</summary>
    public string AnimName;
    public bool IsBlink,
        IsCrossFade;
    public int CloseMin,
        CloseMax,
        CloseLMin,
        CloseLMax,
        CloseRMin,
        CloseRMax;

    public bool IsCloseL => CloseLMin != CloseLMax;
    public bool IsCloseR => CloseRMin != CloseRMax;

    public float GetClose(float rate) => float.Lerp(CloseMin, CloseMax, rate);

    public float GetCloseL(float rate) => float.Lerp(CloseLMin, CloseLMax, rate);

    public float GetCloseR(float rate) => float.Lerp(CloseRMin, CloseRMax, rate);
}
