/*
 * Shows one live in the large lobby cell and switches captions, effects and buttons by the live's
 * state. Initialize runs the base class first, then SetInformation fills the texts and SetButton
 * picks the button. A click on play starts the live, opens the detail dialog or reports a missing
 * ticket, depending on the cost. A click on the picture acts like whichever of the play and detail
 * buttons is active.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The large cell of the live that is on air now.</summary>
public class UILiveMenuTopItem : UILiveMenuItemBase
{
    SceneObject m_CaptionLive,
        m_CaptionPreview,
        m_Schedule,
        m_OnAirEffect,
        m_Equalizer,
        m_PrivateInformation,
        m_EndInformation;
    Text m_ScheduleDate,
        m_ScheduleTime,
        m_CrackerCount;
    Text? m_PrivateText1,
        m_PrivateText2;
    Image m_PlayIcon;
    Button m_PlayButton,
        m_DummyPlayButton;
    SceneObject m_PlayButtonEffect;
    Button m_DetailButton;
    Image m_ButtonMask,
        m_DummyButtonMask;
    Button m_ThumbnailButton;
    Sprite m_PrivateIconSprite;

    protected override void OnCreated()
    {
        m_PlayButton.Clicked += OnClickPlayButton;
        m_DetailButton.Clicked += OnClickDetailButton;
        m_ThumbnailButton.Clicked += OnClickThumbnail;
    }

    public override void Initialize(LiveMenuItemParam param, IDispatcher dispatcher, bool isInteractableMainButton)
    {
        // The base call goes first because SetInformation leads to NotEnoughSpecailCost, which
        // reads the inherited ItemParam.
        base.Initialize(param, dispatcher, isInteractableMainButton);
        SetInformation(param.LiveForUser);
    }

    void SetInformation(LiveForUser live)
    {
        var state = live.State;
        var isOver = state is LiveStatusState.Finish or LiveStatusState.Discontinued;
        // Any state but Init, Finish and Discontinued counts as on air. LivePrivate does too, so a
        // private live shows the live caption together with the private information.
        var isOn = !isOver && state != LiveStatusState.Init;
        m_ScheduleDate.Value = live.GetLiveScheduleDate("yyyy年M月d日(ddd)");
        m_ScheduleTime.Value = live.GetLiveScheduleTime("{0}-{1}<size=24>予定</size>");
        m_CaptionPreview.ActiveSelf = state == LiveStatusState.Init;
        m_Schedule.ActiveSelf = !isOn;
        m_CaptionLive.ActiveSelf = m_OnAirEffect.ActiveSelf = m_Equalizer.ActiveSelf = isOn;
        m_PrivateInformation.ActiveSelf = state == LiveStatusState.LivePrivate;
        m_EndInformation.ActiveSelf = isOver;
        m_CrackerCount.Value = live.GetCrackerCount();
        if (state == LiveStatusState.LivePrivate)
            SetPrivateText();
        SetButton(state);
    }

    void SetPrivateText()
    {
        // Both texts may be absent, so each is checked before it gets the message.
        foreach (var text in (Text?[])[m_PrivateText1, m_PrivateText2])
            if (text.Exists())
                text.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.PrivateTalkNow);
        m_PlayIcon.Sprite = m_PrivateIconSprite;
    }

    /// <summary>
    /// The states divide the three buttons so that one is active at a time: detail for Init, the
    /// dummy for a live that is over, play for the rest. Over the play button, either the mask or
    /// the effect shows, depending on whether a required ticket is missing.
    /// </summary>
    void SetButton(LiveStatusState state)
    {
        var isOver = state is LiveStatusState.Finish or LiveStatusState.Discontinued;
        var canPlay = !isOver && state != LiveStatusState.Init;
        m_DetailButton.Object.ActiveSelf = state == LiveStatusState.Init;
        m_DummyPlayButton.Object.ActiveSelf = m_DummyButtonMask.Object.ActiveSelf = isOver;
        m_PlayButton.Object.ActiveSelf = canPlay;
        m_ButtonMask.Object.ActiveSelf = canPlay && NotEnoughSpecailCost();
        m_PlayButtonEffect.ActiveSelf = canPlay && !NotEnoughSpecailCost();
    }

    /// <summary>True when the live requires a ticket that the user doesn't have. Gold and coins can be bought at any time.</summary>
    bool NotEnoughSpecailCost() =>
        !ItemParam.IsPurchased
        && ItemParam.CostItem is { Amount: > 0, Type: CommonItemType.Item } cost
        && !cost.IsCoin()
        && !cost.IsEnoughCost();

    /// <summary>
    /// A live that is bought or costs nothing starts at once. A price of 100 coins opens the
    /// details even if the user holds none, because NotEnoughSpecailCost leaves coins out. A price
    /// of one ticket with none held dispatches UnauthorizedLimitedLive instead.
    /// </summary>
    void OnClickPlayButton()
    {
        if (ItemParam.IsPurchased || ItemParam.CostItem is not { Amount: > 0 })
            Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Play, ItemParam.LiveId);
        else if (!NotEnoughSpecailCost())
            OnClickDetailButton();
        else
            Dispatcher.Dispatch(
                MenuController.ReceiveEvent.UnauthorizedLimitedLive,
                new UIUnauthorizedLiveDialog.Param
                {
                    Type = UIUnauthorizedLiveDialog.Type.Limited,
                    PellomaIds = ItemParam.LiveForUser.PellomaIds,
                }
            );
    }

    void OnClickDetailButton() =>
        UILiveDetailDialog.Open(OutGameUIManager.I.UIStacker, Dispatcher, ItemParam.LiveForUser);

    /// <summary>
    /// When the live is over, neither button is active and the click has no effect.
    /// </summary>
    void OnClickThumbnail()
    {
        if (m_DetailButton.Object.ActiveSelf)
            OnClickDetailButton();
        else if (m_PlayButton.Object.ActiveSelf)
            OnClickPlayButton();
    }
}
