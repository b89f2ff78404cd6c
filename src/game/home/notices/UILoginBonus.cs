/*
 * Shows one login bonus as a calendar and plays the arrival of today's present. `OnOpen` loads the
 * look, a `UILoginBonusReference`, and fills it before `OnShow` animates it, so everything after
 * `OnOpen` can rely on `m_Reference`. If the next present belongs to the following calendar, the
 * player first turns the page with `OnClickNext`, and only then does the close button appear.
 * Closing hands the new gold total to `OnClose`, from which `NoticeController` starts the next
 * bonus.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What today brings, on a calendar that shows tomorrow's as well. Each bonus can have a calendar of its own look.</summary>
public class UILoginBonus : AppStackableUI<UILoginBonus.Param>
{
    public const string AssetPath = "UI/UILoginBonus";
    const string DefaultReferenceAssetPath = "Common/UI/UILoginBonusReference_Default";

    // Seconds: until today's present comes out, and for each half of turning to the next calendar.
    const float TodayDelay = 0.25f,
        TodayTime = 0.35f,
        TurnTime = 0.15f;

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>The player's gold before today's present.</summary>
        public int PrevGoldAmount;
        public UserLoginBonus UserLoginBonus;
        public IDispatcher Dispatcher;

        /// <summary>Called with the gold that the player has now.</summary>
        public Action<int> OnClose;
    }

    /// <summary>A picture out of a bundle for an image of the calendar.</summary>
    [Serializable]
    public class ImageLoadSet
    {
        public string AssetPath = "",
            AssetName = "";
        public Image Image;

        /// <summary>Ends with the picture in its place, or without it.</summary>
        public IEnumerator Load()
        {
            var loading = ResourceManager.I.Load<Sprite>(AssetPath + AssetName).AddOwner(Image).ManualHandling();
            yield return loading.WaitForCompletion();
            if (loading.Succeeded)
                Image.Sprite = loading.Value;
        }
    }

    Box m_Root;
    UIReceiveStoneEffect m_UIReceiveStoneEffect;

    [NonSerialized]
    UILoginBonusReference m_Reference;
    CommonItem? m_TodayReward;
    bool m_IsClosing;

    LoginBonus Bonus => m_Param.UserLoginBonus.LoginBonus;
    /// <summary>
    /// Counts only the first reward item of the day, and is 0 when that isn't gold or there is
    /// none.
    /// </summary>
    int TodayGold => m_TodayReward is { Type: CommonItemType.Gold } gold ? gold.Amount : 0;

    /// <summary>True when the next present is on this calendar; otherwise it begins the next one.</summary>
    bool IsNextOnThisPage => Bonus.NextDayCountRewardList is not { Length: > 0 };

    protected override IEnumerator OnOpen(Param? param)
    {
        m_UIReceiveStoneEffect.Init();
        var loading = ResourceManager.I.Load<SceneObject>(
            string.IsNullOrEmpty(Bonus.AssetName) ? DefaultReferenceAssetPath : Bonus.AssetName
        );
        yield return loading.ToFuture().WaitForCompletion();
        m_Reference = loading.ToFuture().Value!.Copy(m_Root).Get<UILoginBonusReference>()!;
        // `ToArray` calls `Run` for all pictures before the first is waited for. Without it the
        // lazy `Select` would start each one only when the one before had ended.
        foreach (var picture in m_Reference.ImageLoadSets.Select(set => Run(set.Load())).ToArray())
            yield return picture;
        m_Reference.NextButton.Clicked += OnClickNext;
        m_Reference.CloseButton.Clicked += OnClickClose;
        ShowToday();
        ShowDays(Bonus.DayCountRewardList, isNext: false);
        // The two buttons exclude each other: next is offered only if another present is due and
        // it lies on the following calendar.
        ShowButtons(hasNext: m_Param.UserLoginBonus.NextRewardDayCount is not null && !IsNextOnThisPage);
    }

    protected override IEnumerator OnShow()
    {
        SoundManager.I.PlaySe(m_Reference.OpenSEId);
        var today = m_Reference.TodayIconHelper.Transform;
        // Invisible at first. It starts to grow after 0.25 s and is full after another 0.35 s, so
        // the gold begins to fly at 0.6 s.
        today.LocalScale = Vector3.Zero;
        Tween.Call(
            TodayDelay,
            () =>
            {
                SoundManager.I.PlaySe(m_Reference.TodaySEId);
                today.ScaleTo(Vector3.One, TodayTime).Ease(Easing.OutBack).OnComplete(ReceiveGold);
            },
            this
        );
        yield break;
    }

    /// <summary>
    /// Only shows the count, for example from 100 to 150 for a present of 50. `OnClickClose` works
    /// out the same sum itself, so closing early loses nothing.
    /// </summary>
    void ReceiveGold()
    {
        if (TodayGold > 0)
            Run(
                m_UIReceiveStoneEffect.StartReceive(
                    m_Reference.TodayIconHelper.Transform.Position,
                    m_Param.PrevGoldAmount,
                    m_Param.PrevGoldAmount + TodayGold
                )
            );
    }

    void ShowToday()
    {
        // If no day matches, or it has no items, the large field keeps what the loaded look
        // contains and `TodayGold` is 0.
        var today = Array.Find(Bonus.DayCountRewardList, day => day.DayCount == m_Param.UserLoginBonus.RewardDayCount);
        m_TodayReward = today?.RewardItems.FirstOrDefault();
        if (m_TodayReward is null)
            return;
        m_Reference.TodayIconHelper.LoadItem(m_TodayReward);
        m_Reference.TodayNameText.Value = m_TodayReward.GetName();
        m_Reference.TodayAmountText.Value = MessageDataManager.I.GetMessage(
            MessageId.CommonData.AmountCrossFormat,
            m_TodayReward.Amount
        );
        // `UseOf` treats the types from `Body` to `Color` as a range, so their order in the enum
        // matters. Types it doesn't list get an empty text.
        m_Reference.TodayUseText.Value = UseOf(m_TodayReward.Type);
    }

    /// <summary>Returns what the reward is good for. Money needs no explanation.</summary>
    static string UseOf(CommonItemType type) =>
        type switch
        {
            >= CommonItemType.Body and <= CommonItemType.Color => "町の「きせかえ」で、ロボットにつけられます",
            CommonItemType.GiftItem or CommonItemType.OrnamentItem => "ライブで贈れます",
            CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration => "おへやの「しまった家具」にあります",
            _ => "",
        };

    /// <summary>The mark waits on the day that comes next, if that is one of these.</summary>
    void ShowDays(LoginBonusDayCountReward[] days, bool isNext)
    {
        var bonus = m_Param.UserLoginBonus;
        // Runs over the fields, not the days: with 7 fields and 5 days the last two are hidden,
        // while days beyond the last field would not appear.
        for (var i = 0; i < m_Reference.Items.Length; i++)
        {
            var item = m_Reference.Items[i];
            item.Object.ActiveSelf = i < days.Length;
            if (i >= days.Length)
                continue;
            item.Setup(days[i], bonus.RewardDayCount, isNext);
            // The day number alone isn't enough. If the next calendar counts from 1 again, day 1
            // of this one would match too, so the current page is marked only when the next
            // present lies on it.
            if (days[i].DayCount == bonus.NextRewardDayCount && (isNext || IsNextOnThisPage))
            {
                m_Reference.NextRoot.SetParent(item.Object, keepWorldPlace: false);
                m_Reference.NextRoot.Transform.LocalPosition = Vector3.Zero;
            }
        }
        // `&&` binds before `||`. The next page needs no null check, since its button shows only
        // when a next day exists.
        m_Reference.NextRoot.ActiveSelf =
            isNext || IsNextOnThisPage && m_Param.UserLoginBonus.NextRewardDayCount is not null;
    }

    void ShowButtons(bool hasNext)
    {
        m_Reference.NextButton.Object.ActiveSelf = hasNext;
        m_Reference.CloseButton.Object.ActiveSelf = !hasNext;
    }

    void OnClickNext()
    {
        // Hidden before the fade starts, so a second tap can't turn again; from now on the back
        // key closes.
        ShowButtons(hasNext: false);
        m_Reference
            .Days.FadeTo(0, TurnTime)
            .OnComplete(() =>
            {
                // Swapped while the days are fully faded out, so the change isn't seen. The whole
                // turn takes 0.15 s twice.
                ShowDays(Bonus.NextDayCountRewardList, isNext: true);
                SoundManager.I.PlaySe(m_Reference.NextSEId);
                m_Reference.Days.FadeTo(1, TurnTime);
            });
    }

    void OnClickClose()
    {
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        // Called only after the pop has completed, because the callback may push the next bonus at
        // once.
        Stacker.Pop().ObserveComplete(() => m_Param.OnClose(m_Param.PrevGoldAmount + TodayGold));
    }

    protected override void OnBackKey()
    {
        // The back key does what the visible button does, so it can't skip the next calendar.
        if (m_Reference.NextButton.Object.ActiveSelf)
            OnClickNext();
        else
            OnClickClose();
    }
}
