namespace Quorix.Pelloma.Media;

/// <summary>Lets a performer blink when her expression changes, with settings for each expression. Without `Setup` it does nothing.</summary>
public class BlinkController : Component
{
    /// <summary>Seconds in which one expression gives way to the next.</summary>
    public const float kCrossFadeSec = 0.05f;
    const float ContinuationMin = 0,
        ContinuationMax = 0.5f,
        ContinuationBase = 1.5f;

    public BlinkSetting? Setting;
    public SkinnedRenderer? Skin;
    BlinkAnimParam? currentAnimParam,
        prevAnimParam;
    eState state;
    float count,
        waitTime;
    bool doTwice,
        isContinuationBlink;

    enum eState
    {
        Close = 0,
        Open = 1,
        Wait = 2,
    }

    /// <summary>The expression whose blink is under way.</summary>
    public BlinkAnimParam? CurrentAnimParam => currentAnimParam;

    public void Setup(BlinkSetting? setting, SkinnedRenderer? skin)
    {
        Setting = setting;
        Skin = skin;
        currentAnimParam = prevAnimParam = null;
        count = 0;
        doTwice = false;
    }

    /// <summary>With true, the eyes blink again and again until an expression without blinking is set.</summary>
    public void SetContinuationBlink(bool isContinuation) => isContinuationBlink = isContinuation;

    /// <summary>True when the expression is to fade in.</summary>
    public bool ChangeAnim(string animName) => Setting is not null && ChangeAnimParam(Setting.GetAnimParam(animName));

    public bool ChangeAnimParam(BlinkAnimParam? param)
    {
        var isCrossFade = param is { IsCrossFade: true } && prevAnimParam is not null;
        if (param is { IsBlink: true })
        {
            currentAnimParam = param;
            doTwice = false;
            state = eState.Close;
            count = 0;
        }
        else
        {
            // who stops in the middle of a blink has open eyes again
            if (currentAnimParam is { } broken && Setting is not null)
                Apply(0, broken);
            prevAnimParam = currentAnimParam = null;
        }
        return isCrossFade;
    }

    protected override void OnLateFrame()
    {
        if (currentAnimParam is not { } anim || Setting is null)
            return;
        var param = Setting.Param;
        count += Clock.Delta;
        switch (state)
        {
            case eState.Close when Move(param.CloseSec, param.CloseCurve, anim):
                state = eState.Open;
                break;
            case eState.Open when Move(param.OpenSec, param.OpenCurve, anim):
                EndBlink();
                break;
            case eState.Wait when count >= waitTime:
                state = eState.Close;
                count = 0;
                break;
        }
    }

    /// <summary>Moves the eyes along the curve. True at its end.</summary>
    bool Move(float seconds, Curve curve, BlinkAnimParam anim)
    {
        count = MathF.Min(count, seconds);
        Apply(curve.At(count / seconds), anim);
        if (count < seconds)
            return false;
        count = 0;
        return true;
    }

    void EndBlink()
    {
        if (isContinuationBlink)
        {
            state = eState.Wait;
            waitTime = float.Lerp(ContinuationMin, ContinuationMax, Dice.Random.NextSingle()) + ContinuationBase;
        }
        else if (!doTwice && Dice.Random.Next(100) < Setting!.Param.TwiceRate)
        {
            state = eState.Close;
            doTwice = true;
        }
        else
        {
            prevAnimParam = currentAnimParam;
            currentAnimParam = null;
        }
    }

    void Apply(float value, BlinkAnimParam anim)
    {
        if (!Skin.Exists())
            return;
        var param = Setting!.Param;
        value = Math.Clamp(value, 0, 1);
        Skin.SetBlendShape(param.CloseIndex, anim.GetClose(value));
        if (anim.IsCloseL)
            Skin.SetBlendShape(param.CloseLIndex, anim.GetCloseL(value));
        if (anim.IsCloseR)
            Skin.SetBlendShape(param.CloseRIndex, anim.GetCloseR(value));
    }
}
