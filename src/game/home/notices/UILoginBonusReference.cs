using Brevant.Net;

namespace Brevant;

/// <summary>The look of a login bonus: today's reward in large, and a field for each day.</summary>
public class UILoginBonusReference : Component
{
    public ImageBundleHelper TodayIconHelper;
    public Text TodayNameText;
    public Text TodayAmountText;

    /// <summary>What he can do with it.</summary>
    public Text TodayUseText;
    public CanvasGroup Days;
    public UILoginBonusItem[] Items = [];
    public Button NextButton;
    public Button CloseButton;

    /// <summary>Marks the day that comes next.</summary>
    public SceneObject NextRoot;
    public SoundId.SE OpenSEId;

    /// <summary>Played when today's present comes out.</summary>
    public SoundId.SE TodaySEId;
    public SoundId.SE NextSEId;

    /// <summary>Pictures of its own, which are there before the calendar shows.</summary>
    public UILoginBonus.ImageLoadSet[] ImageLoadSets = [];
}

/// <summary>A day on the calendar.</summary>
public class UILoginBonusItem : Component
{
    SceneObject m_OnBackGround;
    SceneObject m_OffBackGround;
    SceneObject m_GetIcon;
    SceneObject m_GetEffectRoot;
    Text m_DayCountText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;

    /// <summary>`today` is the last day that was reached. With `isNext` the day is one of the next calendar, where none was reached yet.</summary>
    public void Setup(LoginBonusDayCountReward day, int today, bool isNext)
    {
        var isReached = day.DayCount <= today && !isNext;
        m_OnBackGround.ActiveSelf = isReached;
        m_OffBackGround.ActiveSelf = !isReached;
        m_GetEffectRoot.ActiveSelf = isReached && day.DayCount == today;
        m_GetIcon.ActiveSelf = isReached && day.DayCount != today;
        m_DayCountText.Value = day.DayCount.ToString();
        if (day.RewardItems is not [var item, ..])
            return;
        m_AmountText.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.AmountCrossFormat, item.Amount);
        m_IconHelper.LoadItem(item, CommonItem.IconSizeType.Small);
    }
}
