/*
 * Shows the first present of a letter and offers two ways on. Retry runs the caller's action and
 * pops the screen. Decide first claims the present from the server, and on success replaces this
 * screen with UIAGiftMessageLiveNoticeTutorial, which receives OnButtonDecide as its own OK
 * action. The back key clicks retry, so it doesn't claim the present.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The screen after a letter with a present. The player takes the present, or reads the letter again for another one.</summary>
public class UIAGiftMessageResultTutorial : AppStackableUI<UIAGiftMessageResultTutorial.Param>
{
    public const string AssetPath = "UI/UIAGiftMessageResultTutorial";

    public class Param(MessagePresentInfo presentInfo, Action? onRetry, Action? onDecide) : UIStacker.DefaultParam
    {
        public MessagePresentInfo PresentInfo => presentInfo;
        public Action? OnButtonRetry => onRetry;
        public Action? OnButtonDecide => onDecide;
    }

    UIAGiftPresent m_Present;
    Button m_RetryButton;
    Button m_DecideButton;

    protected override void OnBackKey() => m_RetryButton.Click();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Present.Initialize(m_Param.PresentInfo.Presents[0]);
        m_RetryButton.Clicked += OnClickRetry;
        m_DecideButton.Clicked += OnClickDecide;
        yield break;
    }

    /// <summary>
    /// Switches both together, so that neither a second claim nor a retry can start while a request
    /// runs.
    /// </summary>
    void SetUsable(bool isUsable) => m_RetryButton.Interactable = m_DecideButton.Interactable = isUsable;

    void OnClickRetry()
    {
        SetUsable(false);
        m_Param.OnButtonRetry?.Invoke();
        Stacker.Pop();
    }

    void OnClickDecide()
    {
        SetUsable(false);
        // The buttons stay locked until the answer; the last callback, for a failed request,
        // unlocks them so that the player can try again.
        NetworkManager.I.Request(
            new GiftMessageReceivePresentApi { Param = { UserGiftMessageId = m_Param.PresentInfo.UserGiftMessageId } },
            _ =>
            {
                // Read before Pop, so that the push doesn't have to ask a screen that has already
                // left the stack.
                var stacker = Stacker;
                stacker.Pop();
                stacker.Push<UIAGiftMessageLiveNoticeTutorial>(
                    UIAGiftMessageLiveNoticeTutorial.AssetPath,
                    new UIAGiftMessageLiveNoticeTutorial.Param(m_Param.PresentInfo.PellomeId, m_Param.OnButtonDecide)
                );
            },
            () => SetUsable(true)
        );
    }
}
