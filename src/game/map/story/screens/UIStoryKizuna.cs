using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIStoryKizunaParam : UIStacker.DefaultParam
{
    public int KizunaPoint,
        NewKizunaPoint,
        AddKizunaPoint;
    public IDispatcher? Dispatcher;
    public Action? OnClose;
}

/// <summary>The bond with the story's friends, as it grows. Once the gauge is full it begins anew.</summary>
public class UIStoryKizuna : AppStackableUI<UIStoryKizunaParam>
{
    public const string AssetPath = "UI/UIStoryKizuna";
    const int Full = 100,
        JewelOneWeveCount = 5,
        CountUpWaitFrameForOneJewelWave = 10,
        FramesOfPoint = 2;
    const float WaitToCount = 0.6f,
        FlySeconds = 0.4f,
        JewelDistance = 60,
        FullSeconds = 1.6f;

    Text m_ValueText;
    Text m_AddText;
    Image m_Gauge;

    /// <summary>Each jewel is a point. They stand in a row, until they fly into the heart.</summary>
    SceneObject m_AddRoot;
    Image m_Jewel;
    Box m_Heart;
    SceneObject m_FullRoot;

    /// <summary>Shows the player's gold once the bond is full.</summary>
    UIHeader m_UIHeader;
    Button m_CloseButton;
    Action? m_OnClose;

    protected override IEnumerator OnOpen(UIStoryKizunaParam? param)
    {
        m_OnClose = param!.OnClose;
        m_CloseButton.Clicked += Close;
        if (param.Dispatcher is { } dispatcher)
            m_UIHeader.Initialize(new UIHeaderParam { Dispatcher = dispatcher });
        m_AddText.Value = param.AddKizunaPoint > 0 ? $"+{param.AddKizunaPoint}" : "";
        Show(param.KizunaPoint);
        Run(Count(param.KizunaPoint, param.AddKizunaPoint));
        yield break;
    }

    IEnumerator Count(int point, int added)
    {
        m_CloseButton.Interactable = added == 0;
        yield return WaitFor.Seconds(WaitToCount);
        while (added > 0)
        {
            // A bond that is full begins anew with what is left.
            var charged = Math.Min(added, Full - point);
            added -= charged;
            for (var left = charged; left > 0; left -= JewelOneWeveCount)
            {
                if (left < charged)
                    yield return Frames(CountUpWaitFrameForOneJewelWave);
                Charge(Math.Min(left, JewelOneWeveCount));
            }
            yield return WaitFor.Seconds(FlySeconds);
            for (; charged > 0; charged--)
            {
                Show(++point);
                yield return Frames(FramesOfPoint);
            }
            if (point < Full)
                continue;
            m_FullRoot.ActiveSelf = m_UIHeader.Object.ActiveSelf = true;
            SoundManager.I.PlaySe(SoundId.SE.MileagePointMax);
            yield return WaitFor.Seconds(FullSeconds);
            Show(point = 0);
        }
        m_CloseButton.Interactable = true;
    }

    static IEnumerator Frames(int count)
    {
        for (; count > 0; count--)
            yield return null;
    }

    /// <summary>Sends one row of jewels into the heart.</summary>
    void Charge(int jewels)
    {
        for (var i = 0; i < jewels; i++)
        {
            var jewel = m_Jewel.Copy(m_AddRoot).Transform;
            jewel.LocalPosition = new Vector3((i - (jewels - 1) / 2f) * JewelDistance, 0, 0);
            jewel
                .MoveTo(m_Heart.Transform.Position, FlySeconds, inWorld: true)
                .Ease(Easing.InQuad)
                .OnComplete(() => jewel.Object.Destroy());
        }
    }

    void Show(int point)
    {
        m_ValueText.Value = $"{point}";
        m_Gauge.FillAmount = (float)point / Full;
    }

    void Close()
    {
        var onClose = m_OnClose;
        m_OnClose = null;
        onClose?.Invoke();
    }

    protected override void OnBackKey() => Close();
}
