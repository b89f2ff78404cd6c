/*
 * Shows the race picture and turns touches on the cabinet into events for the dispatcher that came
 * with the parameters. Steering, start, coin and exit are only reported there; the race itself is
 * not run here. The one decision made on the spot is whether the player has enough coins, which
 * selects between the coin's flight into the slot and a dialog. `ShowCoins` opens or shuts the
 * slot, and `OnOpen` calls it once to begin with an open one.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The cabinet of the racing machine: its picture, its slot, its three buttons. The texts are part of the picture, so that they have the same large pixels.</summary>
public class UIMapMiniGameRace : AppStackableUI<UIMapMiniGameRace.Param>
{
    public const string AssetPath = "UI/UIMapMiniGameRace";

    public enum ControllerEvent
    {
        Left = 0,
        Right = 1,
        Start = 2,
    }

    public enum Event
    {
        ShowAfterPlayScore = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Texture PlayViewRender;
        public int RequiredCoin;
    }

    Picture m_PlayViewRawImage;
    PointerHandler m_LeftButtonHandler;
    PointerHandler m_RightButtonHandler;
    Button m_StartButton;
    Button m_CoinButton;

    /// <summary>The coin beside the slot.</summary>
    PointerHandler m_CoinHandler;
    Button m_ExitButton;
    Box m_InsertCoin;
    Box m_CoinSlot;
    Text m_CoinCostText;
    Color m_EnoughColor,
        m_ShortColor;

    const float InsertTime = 0.35f,
        FLICK_MIN_DISTANCE = 20;

    /// <summary>
    /// Where the flying coin starts. It is read once on opening, before any flight has moved
    /// `m_InsertCoin`.
    /// </summary>
    [NonSerialized]
    Vector2 m_CoinPlace;

    /// <summary>The player drives with both thumbs.</summary>
    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_PlayViewRawImage.Texture = m_Param.PlayViewRender;
        m_LeftButtonHandler.SetEvent(() => Tell(ControllerEvent.Left), null);
        m_RightButtonHandler.SetEvent(() => Tell(ControllerEvent.Right), null);
        m_StartButton.Clicked += () => Tell(ControllerEvent.Start);
        m_CoinButton.Clicked += OnClickCoin;
        m_CoinHandler.SetEvent(null, LetGoOfCoin);
        m_ExitButton.Clicked += Exit;
        m_CoinPlace = m_InsertCoin.Anchored;
        m_CoinCostText.Value = m_Param.RequiredCoin.ToString();
        ShowCoins(true);
        yield break;
    }

    void Tell(ControllerEvent pressed) => m_Param.Dispatcher.Dispatch(pressed);

    /// <summary>
    /// The back key and the exit button both end here. The screen does not close itself, but leaves
    /// that to whoever handles the event.
    /// </summary>
    void Exit() => m_Param.Dispatcher.Dispatch(MapMiniGameRaceManager.ReceiveEvent.Exit);

    /// <summary>The coin goes in when it is tapped or flicked upwards.</summary>
    void LetGoOfCoin()
    {
        var finger = InputManager.I.CurrentInfo;
        var way = finger.InputPosition - finger.PressStartPosition;
        // This path bypasses the button's own click, so it has to check `Interactable` itself. A
        // movement of 5 in any direction counts as a tap and one of 30 straight up as a flick,
        // while 30 sideways does nothing.
        if (m_CoinButton.Interactable && (way.Y > FLICK_MIN_DISTANCE || way.Length() < FLICK_MIN_DISTANCE))
            OnClickCoin();
    }

    void OnClickCoin()
    {
        if (UserManager.I.IsEnoughCoin(m_Param.RequiredCoin))
        {
            m_Param.Dispatcher.Dispatch(MapMiniGameRaceManager.ReceiveEvent.InsertCoin);
            m_InsertCoin.Object.ActiveSelf = true;
            // The previous flight left the coin at the slot, so it goes back to its start before
            // each new one.
            m_InsertCoin.Anchored = m_CoinPlace;
            m_InsertCoin
                .AnchorTo(m_CoinSlot.Anchored, InsertTime)
                .Ease(Easing.InQuad)
                .OnComplete(() => m_InsertCoin.Object.ActiveSelf = false);
        }
        else
            UIManager.I.OpenOkDialog("", MessageId.CommonData.CoinShortage);
    }

    /// <summary>The slot takes coins only while the machine waits for one.</summary>
    public void ShowCoins(bool isSlotOpen)
    {
        m_CoinButton.Interactable = isSlotOpen;
        // The colour follows the balance only at the moment of this call, so call it again after
        // the balance has changed.
        m_CoinCostText.Color = UserManager.I.IsEnoughCoin(m_Param.RequiredCoin) ? m_EnoughColor : m_ShortColor;
    }

    protected override void OnBackKey() => Exit();
}
