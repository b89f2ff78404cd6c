/*
 * Shows how the bond grows by the points just won. UIStoryKizuna loads the gauge, links its events
 * to the header and to closing, and starts it with the old value and the gain. StoryKizunaGauge
 * then runs a coroutine that sends jewels in waves, counts the points up and starts again from
 * zero each time the gauge is full. The gauge's button works only when counting is over, but the
 * back key closes the screen at any time.
 */
using System.Collections;
using Brevant;
using Quorix.FutureEx;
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

/// <summary>The bond with the story's friends, as it grows.</summary>
public class UIStoryKizuna : AppStackableUI<UIStoryKizunaParam>
{
    public const string AssetPath = "UI/UIStoryKizuna";
    const string GaugePath = "Map/Story/ui_story_KizunaPt";

    Transform m_Root;

    /// <summary>Shows the player's gold once the bond is full.</summary>
    UIHeader m_UIHeader;
    Action? m_OnClose;

    protected override IEnumerator OnOpen(UIStoryKizunaParam? param)
    {
        m_OnClose = param!.OnClose;
        if (param.Dispatcher is { } dispatcher)
            m_UIHeader.Initialize(new UIHeaderParam { Dispatcher = dispatcher });
        var loading = EventAssets.Load<SceneObject>(GaugePath);
        // The gauge is a separate asset, so nothing can be shown before it has loaded.
        yield return loading.WaitForCompletion();
        // A failed load or a missing gauge component closes the screen at once, so the caller's
        // OnClose still runs and the story can go on.
        if (loading.Value?.Copy(m_Root).Get<StoryKizunaGauge>() is not { } gauge)
        {
            Close();
            yield break;
        }
        // Both events are linked before Begin, so that none raised by the gauge is missed.
        gauge.Closed += Close;
        gauge.Filled += () => m_UIHeader.Object.ActiveSelf = true;
        gauge.Begin(param.KizunaPoint, param.AddKizunaPoint);
    }

    void Close()
    {
        // Emptied before the call, so that the button and the back key together report the end
        // only once.
        var onClose = m_OnClose;
        m_OnClose = null;
        onClose?.Invoke();
    }

    protected override void OnBackKey() => Close();
}

/// <summary>The gauge of the bond. Each point is a jewel that flies into the heart. Once the gauge is full it begins anew.</summary>
public class StoryKizunaGauge : Component
{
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
    Button m_CloseButton;

    public event Action? Closed,
        Filled;

    public void Begin(int point, int added)
    {
        m_CloseButton.Clicked += () => Closed?.Invoke();
        m_AddText.Value = added > 0 ? $"+{added}" : "";
        Show(point);
        Run(Count(point, added));
    }

    IEnumerator Count(int point, int added)
    {
        // With nothing to add the button can be used from the start. Otherwise it stays off until
        // the last line of the coroutine.
        m_CloseButton.Interactable = added == 0;
        yield return WaitFor.Seconds(WaitToCount);
        // Each round fills the gauge to its end at most. From 90 with 25 added, the first round
        // takes 10, shows the full gauge and goes back to 0, and the second takes the other 15.
        while (added > 0)
        {
            // A bond that is full begins anew with what is left.
            var charged = Math.Min(added, Full - point);
            added -= charged;
            // Twelve points fly as waves of 5, 5 and 2, with ten frames between waves but none
            // before the first.
            for (var left = charged; left > 0; left -= JewelOneWeveCount)
            {
                if (left < charged)
                    yield return Frames(CountUpWaitFrameForOneJewelWave);
                Charge(Math.Min(left, JewelOneWeveCount));
            }
            // Waits as long as one flight, so that the number starts to rise when the last wave
            // reaches the heart.
            yield return WaitFor.Seconds(FlySeconds);
            for (; charged > 0; charged--)
            {
                Show(++point);
                yield return Frames(FramesOfPoint);
            }
            // Below full, the round has taken all that was left, so added is 0 and the loop ends
            // here.
            if (point < Full)
                continue;
            m_FullRoot.ActiveSelf = true;
            Filled?.Invoke();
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
            // Centres the row on its parent: five jewels stand at -120, -60, 0, 60 and 120, two at
            // -30 and 30.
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
        // The cast matters, as whole-number division would give 0 for each value below full.
        m_Gauge.FillAmount = (float)point / Full;
    }
}
