using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The player chooses a thief and steers him; the best five are listed.</summary>
public class KingdomUI : SoloGameScreen
{
    public const string AssetPath = "UI/Kingdom/UIKingdom";
    const string PointFormat = "{0}<size=30>コ</size>",
        FreeText = "無料";
    const string StartEffectPath = "Kingdom/ui_kingdom_start",
        GameOverEffectPath = "Kingdom/ui_kingdom_gameOver",
        AddPtEffectPath = "Kingdom/ui_kingdom_addpt",
        AddPt2EffectPath = "Kingdom/ui_kingdom_addpt_2";
    const int EliteCharaIndex = 2;
    const float IrisSeconds = .5f,
        IrisWidth = 25;

    /// <summary>How far lever, thief and gauge reach up from the lower edge: what the performer says stands above them.</summary>
    const float ThiefTop = 745;

    SceneObject m_SelectCharaobj,
        m_GameStartObj,
        m_ToHomeObj,
        m_DigGaugeObj;

    /// <summary>The thief with the helmet, locked until he has been bought.</summary>
    SceneObject m_EliteBeforeObj,
        m_EliteAfterObj;
    KingdomMoveButtonUI m_MoveUI;

    /// <summary>Buttons by the characters' numbers, from 1 on.</summary>
    Button[] m_SelectCharas;
    Text[] m_MoneyTexts;
    Image[] m_Coins;
    Text m_UserPointText,
        m_ToHomeText;
    Image m_DigGaugeImage,
        m_HoleImage;
    Button m_BackButton;
    KingdomRankingUI[] m_TopRankings;

    [NonSerialized]
    KingdomInGameManager? m_Game;

    [NonSerialized]
    KingdomCharaData m_Chosen;

    public enum Event
    {
        ToBackSelect = 3,
        ToStartBattle = 4,
    }

    public override LiveGameType GameType => LiveGameType.Kingdom;
    public override string LogoIcon => "Icon_Cheese";
    public override MessageId.LiveData Description => MessageId.LiveData.KingdomDescription;
    protected override string ScoreAssetName => "Kingdom/ui_kingdom_score";
    protected override string[] EffectNames => [StartEffectPath, GameOverEffectPath, AddPtEffectPath, AddPt2EffectPath];

    /// <summary>`seconds` is the time that is left.</summary>
    public void Open(
        KingdomInGameManager game,
        AppLiveGameKingdomStartResponse start,
        KingdomCharaData[] charaDatas,
        float seconds
    )
    {
        m_Game = game;
        for (var i = 0; i < m_SelectCharas.Length; i++)
        {
            var chara = charaDatas[i];
            m_SelectCharas[i].Clicked += () => OnSelectChara(chara);
            // In a recording, only those who have paid for a thief can choose him, unless he is the first one.
            m_SelectCharas[i].Object.ActiveSelf = PellomaCommBase.I.IsRealtimeLive || i == 0 || chara.IsBought;
            ShowCost(chara);
        }
        m_BackButton.Clicked += () => Dispatcher?.Dispatch(Event.ToBackSelect);
        SetPoint(start.CurrentRankingPoint);
        ShowStatus((int)SoloGameStatus.UserPlay);
        Unfold();
        m_CountDown.SetTime(MathF.Max(1, seconds));
        m_CountDown.PlayCountDown((int)MathF.Max(1, seconds), null);
        UIEffectPlayer.Play(StartEffectPath, SoundId.SE.KingdomStart);
        GiveWay(true);
    }

    /// <summary>Leads back to the choice, as long as the thief waits in his hole.</summary>
    protected override void OnBackKey()
    {
        if (m_BackButton.Object.Active)
            Dispatcher?.Dispatch(Event.ToBackSelect);
    }

    protected override IEnumerator OnClose()
    {
        // The live's own buttons come back, also for who skips the game with his hand on the lever.
        Show();
        GiveWay(false);
        yield return base.OnClose();
    }

    public void OnBuy(KingdomCharaData chara)
    {
        chara.IsBought = true;
        ShowCost(chara);
    }

    void ShowCost(KingdomCharaData chara)
    {
        var (i, cost) = (chara.Id - 1, chara.GetCost());
        m_Coins[i].Object.ActiveSelf = cost > 0;
        m_MoneyTexts[i].Value = cost == 0 ? FreeText : $"{cost}";
        if (chara.Id != EliteCharaIndex)
            return;
        m_EliteAfterObj.ActiveSelf = chara.IsBought;
        m_EliteBeforeObj.ActiveSelf = !chara.IsBought;
    }

    /// <summary>Shows what so many pieces of cheese have brought, when they are home.</summary>
    public static void ShowWon(int pieces, int points) =>
        UIEffectPlayer.Play(
            pieces > 1 ? AddPt2EffectPath : AddPtEffectPath,
            SoundId.SE.LiveAddPoint,
            userParam: points
        );

    public void SetPoint(int count) => m_UserPointText.Value = string.Format(PointFormat, count);

    [EventHandler(KingdomService.Event.OnSelectState)]
    void ShowSelectChara()
    {
        Show(select: true);
        SoundManager.I.PlaySe(SoundId.SE.LiveGameStartWhistle);
    }

    [EventHandler(KingdomService.Event.OnResult)]
    void ShowResultEffect()
    {
        Show();
        GiveWay(false);
        ShowStatus((int)SoloGameStatus.None);
        UIEffectPlayer.PlayEnd(SoundId.SE.LiveEnd);
        SoundManager.I.PlaySe(SoundId.SE.LiveGameEndWhistle);
    }

    /// <summary>Asks a player who looks at his own room to leave AR: the field isn't there.</summary>
    public void ShowWaitForAR(bool isShown)
    {
        if (isShown)
            Dispatcher?.Dispatch(
                UILiveWait.ReceiveEvent.SetText,
                new UILiveWait.TextParam(
                    MessageDataManager.I.GetMessage(MessageId.LiveData.LiveGameWaitTurnOffAR),
                    Width: 850,
                    Offset: 30
                )
            );
        Dispatcher?.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, isShown);
    }

    void OnSelectChara(KingdomCharaData chara)
    {
        if (chara.PaymentType == ShopPaymentType.Gold)
        {
            if (!CommonItem.Gold(chara.GetCost()).IsEnoughItemWithNotice(null))
                return;
        }
        else if (!UserManager.I.IsEnoughCoin(chara.GetCost()))
        {
            UIManager.I.OpenOkDialog("", MessageId.CommonData.CoinShortage);
            return;
        }
        m_Chosen = chara;
        Show(lever: true, start: true);
        m_Game!.SpawnMyUserChara(chara.Id);
        FadeIn();
    }

    /// <summary>Opens the view as if one looked out of the hole.</summary>
    void FadeIn()
    {
        m_HoleImage.Object.ActiveSelf = true;
        m_HoleImage.Transform.LocalScale = Vector3.One;
        m_HoleImage
            .Transform.ScaleTo(new Vector3(IrisWidth, IrisWidth, 1), IrisSeconds)
            .Ease(Easing.InQuad)
            .OnComplete(() => m_HoleImage.Object.ActiveSelf = false);
    }

    /// <summary>Shows these parts, and hides the others.</summary>
    void Show(bool select = false, bool lever = false, bool start = false)
    {
        m_SelectCharaobj.ActiveSelf = select;
        if (m_MoveUI.Object.ActiveSelf != lever)
        {
            Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.SetActiveARButton, !lever);
            Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.SetActiveTVButton, !lever);
        }
        m_MoveUI.Object.ActiveSelf = lever;
        m_GameStartObj.ActiveSelf = start;
        m_ToHomeObj.ActiveSelf = m_DigGaugeObj.ActiveSelf = false;
    }

    /// <summary>While the player steers, the comments shrink to the newest one and ignore touches, so that the finger on the lever can't scroll them.</summary>
    void GiveWay(bool isPlaying)
    {
        Object.GetOrAdd<StageCover>().Foot = isPlaying ? ThiefTop : 0;
        Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.SetActiveChatInteractive, !isPlaying);
    }

    protected override void OnFrame()
    {
        if (m_Game?.Player is not { } thief)
            return;
        if (!m_MoveUI.IsTouched)
        {
            thief.Mover.MoveStop();
            return;
        }
        if (m_GameStartObj.ActiveSelf)
        {
            m_GameStartObj.ActiveSelf = false;
            Dispatcher?.Dispatch(Event.ToStartBattle, m_Chosen);
        }
        thief.Mover.Move(m_MoveUI.Direction);
    }

    [EventHandler(CharaController.Event.UserEnterState)]
    void OnChangeCharaState(CharaController.UserState state)
    {
        m_ToHomeObj.ActiveSelf = state == CharaController.UserState.Carry;
        m_DigGaugeObj.ActiveSelf = state == CharaController.UserState.Digging;
        if (state != CharaController.UserState.Death)
            return;
        Show();
        UIEffectPlayer.Play(GameOverEffectPath, SoundId.SE.KingdomGameOver);
    }

    [EventHandler(CharaController.Event.UserProcessDigging)]
    void UpdateDigProcess(float progress) => m_DigGaugeImage.FillAmount = progress;

    [EventHandler(KingdomInGameManager.Event.UpdateHomeDistance)]
    void UpdateHomeDistance(float metres) => m_ToHomeText.Value = $"穴まで {metres:f1}m";

    /// <summary>Returns to the live's own camera while the game is minimised.</summary>
    [EventHandler(UILiveBackButton.ReceiveEvent.Stop)]
    void ToWatch()
    {
        GiveWay(false);
        m_Game?.SetFolded(true);
    }

    [EventHandler(UILiveBackButton.ReceiveEvent.Resume)]
    void ToJoin()
    {
        m_Game?.SetFolded(false);
        if (m_Game is { Object.ActiveSelf: true })
            GiveWay(true);
    }

    /// <summary>Players with as much cheese share a place.</summary>
    public void UpdateRankingInfo(List<KingdomUserData> users)
    {
        KingdomUserData[] best = [.. users.OrderByDescending(user => user.Point).Take(m_TopRankings.Length)];
        for (var i = 0; i < m_TopRankings.Length; i++)
        {
            m_TopRankings[i].Object.ActiveSelf = i < best.Length;
            if (i < best.Length)
                m_TopRankings[i]
                    .Set(1 + best.Select(user => user.Point).Distinct().Count(point => point > best[i].Point), best[i]);
        }
    }
}

/// <summary>One entry in the list of the best players.</summary>
public class KingdomRankingUI : Component
{
    Text m_RankText,
        m_NameText,
        m_PointText;
    Image m_Sign;
    UIWebRequestImage m_Icon;

    /// <summary>Colours for each of the first places, and a last one for all others.</summary>
    Color[] m_SignColors;

    [NonSerialized]
    string? m_ShownIcon;

    public void Set(int rank, KingdomUserData user)
    {
        m_Sign.Color = m_SignColors[Math.Min(rank, m_SignColors.Length) - 1];
        m_RankText.Color = rank < m_SignColors.Length ? Color.Black : Color.White;
        if (m_ShownIcon != user.UserIconURL)
            m_Icon.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(m_ShownIcon = user.UserIconURL));
        m_RankText.Value = $"{rank}";
        m_NameText.Value = user.UserName;
        m_PointText.Value = $"{user.Point}コ";
    }
}
