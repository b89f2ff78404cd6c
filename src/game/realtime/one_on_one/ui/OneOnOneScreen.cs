using System.Collections;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Share;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Realtime.OneOnOne;

public class OneOnOneScreenParam : UIStacker.DefaultParam
{
    public required IDispatcher Dispatcher;

    /// <summary>The performer who plays.</summary>
    public int PellomaID;

    /// <summary>True in the called viewer's own scene, false in the live.</summary>
    public bool IsPlayer;
}

/// <summary>The screen over a duel, with the players, the current turn, the winner and the prize. Viewers see it in the live, the called one in his own scene.</summary>
public abstract class OneOnOneScreen<TParam> : StackableUIBase<TParam>, IUILiveDescription
    where TParam : OneOnOneScreenParam
{
    protected const int Prepared = 1,
        InGame = 6,
        Result = 7,
        End = 8;

    static readonly Vector2 PlayerIconSize = new(256, 256);

    Box m_RootObject;
    protected BattlePlayerInfoUI m_BattlePlayerInfoUI;
    protected DecideBattleUserUI m_DecideBattleUserUI;
    protected FaildUI m_FaildUI;
    protected ResultUI m_ResultUI;

    /// <summary>The panel of each status, indexed by its number. No element may be null.</summary>
    SceneObject[] m_StatusUIs,
        m_InGameStatusUIs;
    IconLoader.Data? m_ActorIcon,
        m_PlayerIcon;
    string? m_PlayerIconPath;

    public abstract LiveGameType GameType { get; }
    public abstract string LogoIcon { get; }
    public abstract MessageId.LiveData Description { get; }
    public bool ShowRuleSprite => true;
    public Transform GameUIRoot => m_RootObject;

    protected IDispatcher? Dispatcher { get; private set; }
    protected bool IsPlayer { get; private set; }
    protected Pelloma? Performer { get; set; }
    protected string PerformerName => Performer?.ShortName ?? "";
    protected Sprite? ActorIcon => m_ActorIcon?.Sprite;
    protected Sprite? PlayerIcon => m_PlayerIcon?.Sprite;

    /// <summary>Updates the screen for a new step within the game. `before` is the previous step.</summary>
    protected abstract IEnumerator Play(int before, OneOnOneInfo info);

    /// <summary>Called when the status of the live has changed; `isInGame` while they play.</summary>
    protected abstract void OnStatus(bool isInGame);

    /// <summary>Lets the monitor show both sides.</summary>
    protected abstract void ShowVersus(string actorName, string playerName);

    public override IEnumerator OnOpen(TParam? param)
    {
        Dispatcher = param!.Dispatcher;
        Dispatcher.Bind(this);
        IsPlayer = param.IsPlayer;
        m_BattlePlayerInfoUI.PlayerIconButton?.Interactable = !IsPlayer;
        m_BattlePlayerInfoUI.SetActive(false);
        yield return Introduce(param.PellomaID);
        yield return UILiveBackButton.Create(Transform, m_RootObject, Dispatcher, LogoIcon).WaitForCompletion();
        yield return UILiveDescription.Create(Dispatcher, this).WaitForCompletion();
    }

    IEnumerator Introduce(int performer)
    {
        Performer = MasterDataManager.IsValid() ? MasterDataManager.I.FindPelloma(performer) : null;
        if (Performer is null)
            yield break;
        var icon = PellomaUtil.GetIcon(Performer.PellomaId, PellomaUtil.IconType.Live);
        yield return icon.WaitForCompletion();
        m_ActorIcon?.Dispose();
        m_ActorIcon = icon.Value;
    }

    public override IEnumerator OnClose()
    {
        Dispatcher?.Unbind(this);
        return base.OnClose();
    }

    /// <summary>This screen doesn't handle the back key; the live or the scene does.</summary>
    public override void OnEscape(Action? onComplete) { }

    protected void ChangeStatus(int status)
    {
        ShowOnly(m_StatusUIs, status);
        if (status != Prepared)
            Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false);
        OnStatus(status == InGame);
    }

    protected void ChangeInGameStatus(int before, OneOnOneInfo info)
    {
        ShowOnly(m_InGameStatusUIs, info.InGameStatus);
        if (info.Player is not null)
            Run(PlayWithIcon(before, info));
    }

    IEnumerator PlayWithIcon(int before, OneOnOneInfo info)
    {
        // A server may name the performer only when she calls somebody.
        if (Performer is null || info.PellomaID != 0 && info.PellomaID != Performer.PellomaId)
            yield return Introduce(info.PellomaID);
        if (m_PlayerIconPath != info.Player!.IconPath)
        {
            m_PlayerIconPath = info.Player.IconPath;
            var icon = IconLoader.LoadUserIcon(this, m_PlayerIconPath ?? "", PlayerIconSize);
            yield return icon.WaitForCompletion();
            m_PlayerIcon?.Dispose();
            m_PlayerIcon = icon.Value;
        }
        if (info.InGameStatus is > Prepared and < End && !m_BattlePlayerInfoUI.Object.ActiveSelf)
            ShowPlayer(info.Player);
        yield return Play(before, info);
    }

    void ShowPlayer(OneOnOnePlayer player)
    {
        m_BattlePlayerInfoUI.SetUserSprite(PlayerIcon);
        m_BattlePlayerInfoUI.SetUserInfo(player.UserID, player.PlayerName, player.JoinStatus);
        m_BattlePlayerInfoUI.SetIconClickAction(id => Dispatcher?.Dispatch(UILiveStacker.ReceiveEvent.OpenProfile, id));
        // The player himself is in the call under his id in the room.
        m_BattlePlayerInfoUI.BindDispatcher(Dispatcher!, IsPlayer ? $"{GameSync.SelfPeer?.Identifier}" : null);
        m_BattlePlayerInfoUI.SetActive(true);
    }

    /// <summary>Introduces both sides.</summary>
    protected void ShowBattle(OneOnOnePlayer player)
    {
        SoundManager.I.PlaySe(SoundId.SE.ShoothingCoreBreak);
        ShowVersus(PerformerName, player.PlayerName);
        m_DecideBattleUserUI.Play(ActorIcon, PerformerName, PlayerIcon, player.PlayerName, () => ShowPlayer(player));
    }

    protected static void PlayStart() => UIEffectPlayer.PlayStart(false, SoundId.SE.LiveGameStartGong);

    protected (Sprite? Icon, string Name) SideOf(OneOnOneInfo info, OneOnOneTurn side) =>
        side == OneOnOneTurn.Actor ? (ActorIcon, PerformerName) : (PlayerIcon, info.Player!.PlayerName);

    /// <summary>The pictures and the name for the result, by who has won.</summary>
    protected (Sprite? Winner, Sprite? Loser, string Name) Outcome(OneOnOneInfo info) =>
        info.Winner switch
        {
            OneOnOneWinner.Actor => (ActorIcon, PlayerIcon, PerformerName),
            OneOnOneWinner.Player => (PlayerIcon, ActorIcon, info.Player!.PlayerName),
            _ => (null, null, ""),
        };

    protected static bool IsMe(OneOnOneInfo info) =>
        info.Winner == OneOnOneWinner.Player
        && UserManager.IsValid()
        && UserManager.I.UserData.Id == info.Player!.UserID;

    /// <summary>Moves the comments back behind the screens.</summary>
    protected void LowerChat() => Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);

    protected void ShowReward(RewardItemInfo? item, string winnerName)
    {
        if (item is { ItemAmount: > 0 })
            Stacker.Push<RewardUI>(
                RewardUI.AssetPath,
                new RewardUI.Param
                {
                    Type = (CommonItemType)item.ItemType,
                    ID = item.ItemID,
                    Amount = item.ItemAmount,
                    UserName = winnerName,
                    IsInPost = true,
                }
            );
    }

    static void ShowOnly(SceneObject[] panels, int number)
    {
        for (var i = 0; i < panels.Length; i++)
            panels[i].ActiveSelf = i == number;
    }

    protected override void OnDestroyed()
    {
        m_ActorIcon?.Dispose();
        m_PlayerIcon?.Dispose();
    }
}
