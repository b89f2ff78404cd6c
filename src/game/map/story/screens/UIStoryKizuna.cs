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
    const int Full = 100;
    const float WaitToCount = 0.6f,
        PointSeconds = 0.12f,
        FullSeconds = 1.6f;

    Text m_ValueText;
    Text m_AddText;
    Image m_Gauge;
    SceneObject m_FullRoot;
    Button m_CloseButton;
    Action? m_OnClose;

    protected override IEnumerator OnOpen(UIStoryKizunaParam? param)
    {
        m_OnClose = param!.OnClose;
        m_CloseButton.Clicked += Close;
        m_AddText.Value = param.AddKizunaPoint > 0 ? $"+{param.AddKizunaPoint}" : "";
        Show(param.KizunaPoint);
        Run(Count(param.KizunaPoint, param.AddKizunaPoint));
        yield break;
    }

    IEnumerator Count(int point, int added)
    {
        m_CloseButton.Interactable = added == 0;
        yield return WaitFor.Seconds(WaitToCount);
        for (var i = 0; i < added; i++)
        {
            Show(++point);
            yield return WaitFor.Seconds(PointSeconds);
            if (point < Full)
                continue;
            m_FullRoot.ActiveSelf = true;
            SoundManager.I.PlaySe(SoundId.SE.MileagePointMax);
            yield return WaitFor.Seconds(FullSeconds);
            Show(point = 0);
        }
        m_CloseButton.Interactable = true;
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
