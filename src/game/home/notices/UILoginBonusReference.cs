using Brevant.Net;

namespace Brevant;

/// The look of a login bonus: today's reward in large, and a field for each day.
public class UILoginBonusReference : Component
{
    public ImageBundleHelper TodayIconHelper;
    public Text TodayNameText;
    public Text TodayAmountText;

    /// What he can do with it.
    public Text TodayUseText;
    public UILoginBonusItem[] Items = [];
    public Button NextButton;
    public Button CloseButton;

    /// Marks the day that comes next.
    public SceneObject NextRoot;
    public SoundId.SE OpenSEId;
    public SoundId.SE NextSEId;
}

/// A day on the calendar.
public class UILoginBonusItem : Component
{
    SceneObject m_OnBackGround;
    SceneObject m_OffBackGround;
    SceneObject m_GetIcon;
    SceneObject m_GetEffectRoot;
    Text m_DayCountText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;

    /// `today` is the day that was reached; none of the next calendar was.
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
