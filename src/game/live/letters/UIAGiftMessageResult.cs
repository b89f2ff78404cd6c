/*
 * Addresses the user by name and offers to retry or go back. Both buttons go through Leave, which
 * differs only in the action it is given; the back key clicks the back button and so takes the
 * same path.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The screen after a letter, from which the player can read it again.</summary>
public class UIAGiftMessageResult : AppStackableUI<UIAGiftMessageResult.Param>
{
    public const string AssetPath = "UI/UIAGiftMessageResult";

    public class Param(Action? onRetry, Action? onBack) : UIStacker.DefaultParam
    {
        public Action? OnButtonRetry => onRetry;
        public Action? OnButtonBack => onBack;
    }

    Text m_UserName;
    Button m_RetryButton;
    Button m_BackButton;

    protected override void OnBackKey() => m_BackButton.Click();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_UserName.Value = $"{UserManager.I.CallingName}さま";
        m_RetryButton.Clicked += () => Leave(param!.OnButtonRetry);
        m_BackButton.Clicked += () => Leave(param!.OnButtonBack);
        yield break;
    }

    void Leave(Action? next)
    {
        // Both are locked, so that tapping one and then the other doesn't leave twice.
        m_RetryButton.Interactable = m_BackButton.Interactable = false;
        // Runs while this screen is still on the stack; without an action the screen just closes.
        next?.Invoke();
        Stacker.Pop();
    }
}
