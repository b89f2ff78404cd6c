/*
 * Leads the player through a quest's rewards, one click per reward. The first click requests them
 * from the server; later ones only present the next entry of m_Quest.Rewards. OnReceiveSuccess
 * presents the current reward with a gold effect, a separate screen or nothing more, and each way
 * leads to OnCompleteReceive, which moves the index on and either shows the next reward or closes.
 * The animator sets the pace through the keys handled in OnAnimationEvent, and clicks are off from
 * one click until such a key allows the next.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestResultParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public Quest Quest;

    /// <summary>The player's gold before the rewards.</summary>
    public int GoldCount;
}

/// <summary>Shows the result of a quest, with its rewards one after the other.</summary>
public class UIMapQuestResult : AppStackableUI<UIMapQuestResultParam>
{
    public const string AssetPath = "UI/UIMapQuestResult";

    public enum Event
    {
        Close = 0,

        /// <summary>These two with a `ShowRewardDialogParam`.</summary>
        GetMyRoomCatalog = 1,
        ShowRewardPartsConfirm = 2,
    }

    const string Release = "Release",
        RewardClose = "RewardClose";

    Animator m_Animator;
    AnimEventReceiver m_AnimEventReceiver;
    UIMapQuestResultHeader m_Header;
    Text m_ThanksText;
    SceneObject m_RewardRoot;
    Text m_RewardName;
    Text m_RewardAmount;
    ImageBundleHelper m_RewardIconHelper;
    UIReceiveStoneEffect m_UIReceiveStoneEffect;
    Button m_CloseButton;
    Button m_YesButton;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    Quest m_Quest;
    int m_GoldCount,
        m_CurrentRewardIndex;

    /// <summary>False once another screen shows a reward. That one covers this screen, which then closes without an animation.</summary>
    bool m_CanClose = true;
    /// <summary>
    /// Checked besides the buttons' Interactable because the back key calls the same handler
    /// without a button.
    /// </summary>
    bool m_CanClick;
    /// <summary>
    /// Steps that wait for the keys RewardRefresh and RewardReopened. Each clears itself when it
    /// runs, so a repeated key does nothing.
    /// </summary>
    Action? m_OnRewardRefresh,
        m_OnRewardDialogReopened;

    protected override IEnumerator OnOpen(UIMapQuestResultParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_Quest = param.Quest;
        m_GoldCount = param.GoldCount;
        m_UIReceiveStoneEffect.Init();
        m_AnimEventReceiver.SetTrigger(OnAnimationEvent);
        SetupTitle(m_Quest);
        m_ThanksText.Value = m_Quest.Description;
        m_RewardRoot.ActiveSelf = m_Quest.HasReward;
        if (m_Quest.HasReward)
            SetupReward(m_Quest.Rewards[0]);
        m_CloseButton.Clicked += OnClickReceiveButton;
        m_YesButton.Clicked += OnClickReceiveButton;
        // Clicks stay off until the animation sends Opened.
        SetCanClick(false);
        yield break;
    }

    public void SetupTitle(Quest quest) => m_Header.Setup(quest);

    void SetupReward(CommonItem reward)
    {
        // OnReceiveSuccess hides the icon when a reward gets its own screen, so it has to be shown
        // again for the next one.
        m_RewardIconHelper.Object.ActiveSelf = true;
        m_RewardIconHelper.LoadItem(reward, CommonItem.IconSizeType.Small);
        m_RewardName.Value = reward.Name;
        m_RewardAmount.Value = reward.IsCountable() ? $"{reward.Amount}" : "";
    }

    void OnAnimationEvent(string key)
    {
        switch (key)
        {
            case "Opened":
                SoundManager.I.PlaySe(SoundId.SE.MapQuestClear);
                SetCanClick(true);
                break;
            // Release is also triggered when a reward's own screen opens. m_CanClose is false by
            // then, so this screen stays to present the remaining rewards.
            case "Hided" when m_CanClose:
                m_Dispatcher.Dispatch(Event.Close);
                break;
            case "RewardRefresh":
                m_OnRewardRefresh?.Invoke();
                break;
            case "RewardReopened":
                m_OnRewardDialogReopened?.Invoke();
                break;
            case "ShowReward":
                SoundManager.I.PlaySe(SoundId.SE.MapQuestClearItemGet);
                break;
        }
    }

    void SetCanClick(bool canClick) => m_CanClick = m_YesButton.Interactable = m_CloseButton.Interactable = canClick;

    /// <summary>
    /// Only starts the animation; Event.Close follows when Hided arrives.
    /// </summary>
    public void OnClickCloseButton() => m_Animator.SetTrigger(Release);

    protected override void OnBackKey() => OnClickReceiveButton();

    void OnClickReceiveButton()
    {
        if (!m_CanClick)
            return;
        SetCanClick(false);
        if (!m_Quest.HasReward)
            OnCompleteReceive();
        else if (m_CurrentRewardIndex > 0)
            OnReceiveSuccess();
        else
            RequestQuestReceive();
    }

    /// <summary>Requests all rewards at once. If the server refuses, the player goes on without them.</summary>
    void RequestQuestReceive() =>
        NetworkManager.I.Request(
            new QuestReceiveApi { Param = { QuestId = m_Quest.QuestId } },
            response =>
            {
                // Rewards are read from the server's quest from here on, not from the one the
                // screen was opened with.
                m_Quest = response.Quest;
                OnReceiveSuccess();
            },
            OnCompleteReceive
        );

    void OnReceiveSuccess()
    {
        var reward = m_Quest.Rewards[m_CurrentRewardIndex];
        if (reward.Type == CommonItemType.Gold)
        {
            // The last gold reward waits for the effect before the screen closes; an earlier one
            // moves on while the effect still runs. With gold first and a part second, the index
            // goes to 1 at once.
            var isLast = m_CurrentRewardIndex == m_Quest.Rewards.Length - 1;
            Run(
                m_UIReceiveStoneEffect.StartReceive(
                    m_YesButton.Transform.Position,
                    m_GoldCount,
                    isLast ? OnCompleteReceive : null
                )
            );
            if (!isLast)
                OnCompleteReceive();
            return;
        }
        if (UIMapQuestDetailRewardIcon.ScreenOf(reward) is not { } screen)
        {
            OnCompleteReceive();
            return;
        }
        // Stays false from here on, so even if the last reward has no screen, the end takes the
        // direct way out in OnCompleteReceive.
        m_CanClose = false;
        // ScreenOf answers with an event of the detail screen, which is translated into this
        // screen's own. The sequence goes on when OnClose is called.
        m_Dispatcher.Dispatch(
            screen == UIMapQuestDetail.Event.GetMyRoomCatalog ? Event.GetMyRoomCatalog : Event.ShowRewardPartsConfirm,
            new ShowRewardDialogParam
            {
                RewardItem = reward,
                OnClose = OnCompleteReceive,
                IsNew = true,
            }
        );
        m_RewardIconHelper.Object.ActiveSelf = false;
        m_Animator.SetTrigger(Release);
    }

    void OnCompleteReceive()
    {
        m_CurrentRewardIndex++;
        // Missing rewards count as 0. With two rewards, the index is 1 after the first, which
        // shows the second, and 2 after that, which closes the screen.
        if (m_CurrentRewardIndex < (m_Quest.Rewards?.Length ?? 0))
        {
            // Both steps are set before Play so that they are in place when the keys arrive.
            // Clicks return only with the second key, so no click can move the index before the
            // new reward is set up.
            m_OnRewardRefresh = () =>
            {
                m_OnRewardRefresh = null;
                SetupReward(m_Quest.Rewards![m_CurrentRewardIndex]);
            };
            m_OnRewardDialogReopened = () =>
            {
                m_OnRewardDialogReopened = null;
                SetCanClick(true);
            };
            m_Animator.Play(RewardClose, 0);
        }
        else if (m_CanClose)
            OnClickCloseButton();
        else
        {
            // Otherwise this screen would be seen for a moment when the other one has closed.
            foreach (var piece in Object.Children)
                piece.ActiveSelf = false;
            m_Dispatcher.Dispatch(Event.Close);
        }
    }
}
