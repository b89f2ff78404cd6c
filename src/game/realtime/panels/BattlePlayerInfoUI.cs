using Brevant.Live;
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>One player's plate: icon, name, and whether he talks.</summary>
public sealed class BattlePlayerInfoUI : OneOnOnePanel
{
    Image m_PlayerIcon;
    Text m_PlayerName;
    Image m_PlayerNameBG;
    Button? m_PlayerIconButton;
    Text? m_CurrentTurnPlayerName;
    Image m_TalkStatus;
    VoiceChatEventReceiver? m_VoiceChatAnimation;
    Sprite m_CallSprite,
        m_NotCallSprite;
    Action<string>? m_OnClickIcon;
    string m_PlayerId = "";

    public Button? PlayerIconButton => m_PlayerIconButton;

    protected override void OnCreated()
    {
        m_PlayerIconButton?.Clicked += () => m_OnClickIcon?.Invoke(m_PlayerId);
    }

    public void SetUserSprite(Sprite? sprite) => m_PlayerIcon.Sprite = sprite;

    public void SetUserInfo(string playerId, string playerName, OneOnOneJoinStatus status)
    {
        m_PlayerId = playerId;
        m_PlayerName.Value = playerName;
        m_CurrentTurnPlayerName?.Value = playerName;
        SetJoinStatus(status);
    }

    public void SetJoinStatus(OneOnOneJoinStatus status) =>
        m_TalkStatus.Sprite = status == OneOnOneJoinStatus.TalkBattle ? m_CallSprite : m_NotCallSprite;

    /// <summary>The action gets the player's id.</summary>
    public void SetIconClickAction(Action<string>? onClick) => m_OnClickIcon = onClick;

    /// <summary>Animates the plate while the player talks. `voiceId` is his id in the call, if it differs from the player id.</summary>
    public void BindDispatcher(IDispatcher dispatcher, string? voiceId = null) =>
        m_VoiceChatAnimation?.Setup(voiceId ?? m_PlayerId, dispatcher);

    public void SetActivePlayerName(bool isActive) => m_PlayerNameBG.Color = Color.White.WithAlpha(isActive ? 1 : 0);
}
