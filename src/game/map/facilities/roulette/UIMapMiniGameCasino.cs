/*
 * Takes a player's roulette bets and shows how a round ends. A press on the table sets
 * m_IsTouched, OnFrame then tracks the spot under the finger in m_Aimed, and OnRelease hands it to
 * BetChip. m_IsPrepare gates this and the start, reset, exchange and close buttons. m_Bets holds
 * the amounts and m_Chips the piles on screen for the same bets. After the draw, a caller uses
 * WinningFlash, ShowResult and RefreshChip to present the result, and OnEndResult last, since it
 * empties the table and opens betting again.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Kind = MapMiniGameCasinoBetType;

/// <summary>The roulette table. While a finger is down, the table shows what the spot covers and pays; when the finger is lifted, a chip is placed there.</summary>
public class UIMapMiniGameCasino : AppStackableUI<UIMapMiniGameCasino.Param>
{
    public const string AssetPath = "UI/UIMapMiniGameCasino";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public CasinoRouletteNumberInfo[] CasinoRouletteNumberInfos = [];
        public CasinoRoulettePayoutRate[] PayoutRates = [];

        /// <summary>Shows the wheel.</summary>
        public Texture RouletteRender;
        /// <summary>
        /// Runs for the close button and the back key alike, but only while bets are being
        /// prepared.
        /// </summary>
        public Action OnClose;
    }

    /// <summary>How long the winnings of each spot are shown.</summary>
    const float EarnedSeconds = 0.9f;

    const int HistoryLength = 9;

    Picture m_RouletteImage;
    Box m_Table;
    UIMapMiniGameCasinoBetArea m_BetAreaCell;
    UIMapMiniGameCasinoBetChip m_ChipCell;
    PointerHandler m_TableHandler;
    Box m_OddsPointer;
    Text m_OddsRateLabel;
    Button[] m_ChipButtons = [];
    SceneObject[] m_ChipSelected = [];
    Text m_ChipAmountText;
    Text m_BetTotalText;
    Button m_StartButton;
    Button m_ResetButton;
    Button m_CloseButton;
    Button m_ExchangeButton;
    SceneObject m_HistoryRoot;
    UIMapMiniGameCasinoSlot m_HistoryCell;
    Text m_ResultText;
    Animator m_ResultAnim;
    MapMiniGameCasinoRefresh m_Refresh;
    /// <summary>
    /// Index 0 is red and 1 is black: the colour fields index it by BetIndex, and ColorOf by the
    /// number's colour value less one.
    /// </summary>
    Color[] m_Colors = [];
    Color m_FieldColor;

    readonly RouletteBets m_Bets = new();
    readonly List<UIMapMiniGameCasinoBetArea> m_Areas = [];
    /// <summary>
    /// Holds one pile for each spot with a bet; further chips on that spot go onto the same pile.
    /// </summary>
    readonly List<UIMapMiniGameCasinoBetChip> m_Chips = [];
    /// <summary>
    /// Indexes m_ChipSelected and UIMapMiniGameCasinoBetChip.Kinds alike, so the buttons, their
    /// markers and the values must be in the same order.
    /// </summary>
    int m_SelectedChip;
    bool m_IsPrepare = true,
        m_IsTouched;

    /// <summary>The spot under the finger.</summary>
    RouletteSpot? m_Aimed;

    /// <summary>The player's chips, without those on the table.</summary>
    int m_ChipAmount;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_RouletteImage.Texture = m_Param.RouletteRender;
        var reds = NumbersOf(CasinoRouletteNumberColor.Red);
        var blacks = NumbersOf(CasinoRouletteNumberColor.Black);
        // Single numbers and the kinds from HighLowBet onwards get a field, which relies on the
        // order of the enum. Spots of other kinds have no field and are reached only through
        // RouletteTable.Find.
        foreach (var spot in RouletteTable.Spots.Where(spot => spot.BetType is Kind.StraightUp or >= Kind.HighLowBet))
        {
            var area = m_BetAreaCell.Copy(m_Table.Object);
            var (label, color) = LookOf(spot);
            // The `with` copy gives a colour field its real numbers, which Covered and
            // WinningFlash read later. The spot in RouletteTable stays unchanged.
            area.Setup(
                spot.BetType == Kind.RedBlackBet ? spot with { Numbers = spot.BetIndex == 0 ? reds : blacks } : spot,
                label,
                color
            );
            // All fields of a win light up together: the number's own one is heard.
            if (spot.BetType == Kind.StraightUp)
                area.OnFlash(() => SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoFlash));
            m_Areas.Add(area);
        }
        // A press counts only if it begins while bets are open. A finger that was already down
        // when betting opens does nothing until it is pressed again.
        m_TableHandler.SetEvent(() => m_IsTouched = m_IsPrepare, OnRelease);
        for (var i = 0; i < m_ChipButtons.Length; i++)
        {
            // Each handler needs its own copy of the index. Captured directly, `i` would be
            // m_ChipButtons.Length for all of them by the time of a click.
            var chip = i;
            m_ChipButtons[i].Clicked += () =>
            {
                SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoSelectChip);
                SelectChip(chip);
            };
        }
        m_StartButton.Clicked += OnClickStart;
        m_ResetButton.Clicked += OnClickReset;
        m_CloseButton.Clicked += OnClickClose;
        m_ExchangeButton.Clicked += OnClickExchange;
        SelectChip(0);
        Reset();
        SetPrepare(true);
        yield break;
    }

    int[] NumbersOf(CasinoRouletteNumberColor color) =>
        [.. m_Param.CasinoRouletteNumberInfos.Where(info => info.Color == color).Select(info => info.Number)];

    (string Label, Color Color) LookOf(RouletteSpot spot) =>
        spot.BetType switch
        {
            Kind.StraightUp => (spot.Numbers[0].ToString(), ColorOf(spot.Numbers[0])),
            Kind.HighLowBet => ($"{spot.Numbers[0]}〜{spot.Numbers[^1]}", m_FieldColor),
            Kind.RedBlackBet => (spot.BetIndex == 0 ? "赤" : "黒", m_Colors[spot.BetIndex]),
            _ => (spot.BetIndex == 0 ? "奇数" : "偶数", m_FieldColor),
        };

    /// <summary>
    /// Colour values count from 1, so value 1 reads m_Colors[0]. A number that is missing from the
    /// infos makes First throw.
    /// </summary>
    Color ColorOf(int number) =>
        m_Colors[(int)m_Param.CasinoRouletteNumberInfos.First(info => info.Number == number).Color - 1];

    /// <summary>The player may have bought chips while another screen was open.</summary>
    protected override IEnumerator OnShow()
    {
        SetCurrentAmount();
        yield return base.OnShow();
    }

    [EventHandler(MapFacilityManager.Event.CompleteBuy)]
    void SetCurrentAmount()
    {
        // Chips on the table still count as owned items, so they are subtracted here. With 30
        // owned and 5 bet, the player sees 25 left and a total of 5. Call this after each change
        // to m_Bets, as BetChip relies on m_ChipAmount.
        m_ChipAmount = UserManager.I.GetItemAmount(CommonItem.CASINO_SHIP_ITEM_ID) - m_Bets.Total;
        m_ChipAmountText.Value = m_ChipAmount.ToString();
        m_BetTotalText.Value = m_Bets.Total.ToString();
    }

    /// <summary>The table takes chips only while the player prepares his bets.</summary>
    public void SetPrepare(bool isPrepare)
    {
        m_IsPrepare = isPrepare;
        m_CloseButton.Object.ActiveSelf = isPrepare;
        m_StartButton.Interactable = m_ExchangeButton.Interactable = isPrepare;
        // Depends on m_Bets at the time of the call, so BetChip and Reset set the button
        // themselves when the bets change.
        m_ResetButton.Interactable = isPrepare && !m_Bets.IsEmpty;
    }

    void SelectChip(int chip)
    {
        m_SelectedChip = chip;
        for (var i = 0; i < m_ChipSelected.Length; i++)
            m_ChipSelected[i].ActiveSelf = i == chip;
    }

    // The place for chips under the finger.

    RouletteSpot? SpotUnderFinger()
    {
        // Converts the finger's place into the table's own coordinates, which start at the top
        // left and grow downwards. With Rect.X = -300 and Rect.Top = 200, a local point (-250,
        // 150) becomes (50, 50).
        var finger = InputManager.I.CurrentInfo.InputPosition;
        return m_Table.ScreenToLocal(new Vector2(finger.X, finger.Y), out var at)
            ? RouletteTable.Find(new Vector2(at.X - m_Table.Rect.X, m_Table.Rect.Top - at.Y))
            : null;
    }

    protected override void OnFrame()
    {
        if (!m_IsTouched || !InputManager.I.CurrentInfo.IsMousePress)
            return;
        var spot = SpotUnderFinger();
        // The work below is done only when the finger enters another spot. Since OnRelease sets
        // m_Aimed to null, touching the same spot again shows it anew.
        if (spot == m_Aimed)
            return;
        m_Aimed = spot;
        // The count of covered numbers also selects the payout rate below, so a colour bet must go
        // through Covered. A count without a rate shows 0.
        var numbers = spot is null ? [] : Covered(spot);
        foreach (var area in m_Areas)
            area.Play(
                area.Spot.BetType == Kind.StraightUp && numbers.Contains(area.Spot.Numbers[0]) ? "Select" : "Idle"
            );
        m_OddsPointer.Object.ActiveSelf = spot is not null;
        if (spot is null)
            return;
        // Spots measure Y downwards and anchors upwards, hence the minus sign.
        m_OddsPointer.Anchored = new Vector2(spot.Middle.X, -spot.Middle.Y);
        m_OddsRateLabel.Value = MessageDataManager.I.GetMessage(
            MessageId.MapData.MiniGameCasinoOddsFormat,
            m_Param.PayoutRates.FirstOrDefault(rate => rate.BetNumbersAmount == numbers.Length)?.PayoutRate ?? 0
        );
    }

    /// <summary>The numbers that a bet covers. Those of a colour come from the table's fields, since `RouletteTable` doesn't know them.</summary>
    int[] Covered(RouletteSpot spot) =>
        m_Areas.Find(area => area.Spot.BetType == spot.BetType && area.Spot.BetIndex == spot.BetIndex) is { } area
        && spot.BetType >= Kind.HighLowBet
            ? area.Spot.Numbers
            : spot.Numbers;

    void OnRelease()
    {
        if (!m_IsTouched)
            return;
        m_IsTouched = false;
        // Betting may have closed while the finger was down, so m_IsPrepare is checked again. A
        // finger lifted outside all spots leaves m_Aimed null and bets nothing.
        if (m_Aimed is { } spot && m_IsPrepare)
            BetChip(spot);
        m_Aimed = null;
        m_OddsPointer.Object.ActiveSelf = false;
        StopFlash();
    }

    /// <summary>Bets a chip of the chosen value, or all that the player has left when it is less.</summary>
    void BetChip(RouletteSpot spot)
    {
        if (m_ChipAmount <= 0)
        {
            UIManager.I.OpenOkDialog(
                MessageDataManager.I.GetMessage(MessageId.MapData.MiniGameCasinoBetConfilm_Title),
                MessageId.MapData.MiniGameCasinoBetConfilm_Description
            );
            return;
        }
        // A player with 3 chips left who has chosen the 25 chip bets 3, so a bet never exceeds
        // m_ChipAmount.
        var amount = Math.Min(m_ChipAmount, UIMapMiniGameCasinoBetChip.Kinds[m_SelectedChip]);
        var pile = m_Chips.Find(chips => chips.Spot == spot);
        if (pile is null)
        {
            pile = m_ChipCell.Copy(m_Table.Object);
            pile.Setup(spot);
            m_Chips.Add(pile);
            // Sent only for the first chip on a spot, as more chips there don't change which
            // numbers are covered.
            m_Param.Dispatcher.Dispatch(MapMiniGameCasinoManager.ReceiveEvent.ChipBet, Covered(spot));
        }
        pile.Add(amount);
        m_Bets.Add(spot, amount);
        SetCurrentAmount();
        m_ResetButton.Interactable = true;
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoPut);
    }

    // What the buttons do.

    void OnClickStart()
    {
        // Only sends the bets. The table stays open for betting until SetPrepare(false) is called.
        if (m_IsPrepare)
            m_Param.Dispatcher.Dispatch(
                MapMiniGameCasinoManager.ReceiveEvent.RouletteStart,
                new MapMiniGameCasinoManager.BetParam(m_Bets.ToRequest())
            );
    }

    void OnClickReset()
    {
        if (!m_IsPrepare)
            return;
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoReset);
        Reset();
    }

    /// <summary>
    /// Also runs on opening and after each round. The amounts are refreshed after m_Bets.Clear, so
    /// that the chips taken off the table count as the player's again.
    /// </summary>
    void Reset()
    {
        foreach (var chips in m_Chips)
            chips.Object.Destroy();
        m_Chips.Clear();
        m_Bets.Clear();
        m_Param.Dispatcher.Dispatch(MapMiniGameCasinoManager.ReceiveEvent.Reset);
        m_ResetButton.Interactable = false;
        SetCurrentAmount();
    }

    void OnClickExchange()
    {
        if (m_IsPrepare)
            m_Param.Dispatcher.Dispatch(UIMapFacilityShopCasinoInGame.InGameEvent.OpenUI);
    }

    void OnClickClose()
    {
        if (m_IsPrepare)
            m_Param.OnClose();
    }

    protected override void OnBackKey() => OnClickClose();

    // Called by the game's manager.

    public void WinningFlash(int number)
    {
        // The colour fields carry their own numbers since OnOpen, so they flash along with the
        // number's field and the other fields that contain it.
        foreach (var area in m_Areas)
            area.Play(area.Spot.Numbers.Contains(number) ? "Flash" : "Idle");
    }

    public void StopFlash()
    {
        foreach (var area in m_Areas)
            area.Play("Idle");
    }

    public void ShowResult(int earned)
    {
        m_ResultText.Value = earned > 0 ? $"+{earned}" : "はずれ……";
        m_ResultAnim.Play("Show", 0);
    }

    /// <summary>Clears lost chips off the table, then won ones fly to the player. Ends when all have arrived.</summary>
    public IEnumerator RefreshChip(CasinoRouletteBetResult[] won)
    {
        // ToLookup splits the piles at once, and a side without piles yields an empty sequence.
        // Every pile under `true` has a matching result, so First below always finds one.
        var isWon = m_Chips.ToLookup(chips => won.Any(result => RouletteBets.IsSame(chips.Spot, result.Bet)));
        SoundManager.I.PlaySe(
            won.Length > 0 ? SoundId.SE.MapMiniGameCasinoWinRefresh : SoundId.SE.MapMiniGameCasinoLoseRefresh
        );
        yield return m_Refresh.Sweep([.. isWon[false]]);
        if (won.Length == 0)
            yield break;
        foreach (var chips in isWon[true])
            chips.ShowEarned(won.First(result => RouletteBets.IsSame(chips.Spot, result.Bet)).Earned);
        yield return WaitFor.Seconds(EarnedSeconds);
        // ToArray starts all flights together. Without it, Select would run lazily and each pile
        // would take off only after the one before had landed. The loop below then waits for the
        // longest flight.
        var flights = isWon[true]
            .Select(chips => Run(chips.FlyTo(m_ChipAmountText.Transform.Position, OnGetChip)))
            .ToArray();
        foreach (var flight in flights)
            yield return flight;
    }

    /// <summary>With the first chip the player has all that he has won.</summary>
    void OnGetChip()
    {
        // FlyTo calls this for each chip of each pile. The first call clears the bets, so the
        // later ones stop here and the sound plays once.
        if (m_Bets.IsEmpty)
            return;
        m_Bets.Clear();
        SetCurrentAmount();
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoGetChip);
    }

    public void OnEndResult(int number)
    {
        // The won piles have destroyed themselves at the end of FlyTo, so the list is emptied
        // first and Reset has nothing left to destroy.
        m_Chips.Clear();
        StopFlash();
        Reset();
        var cell = m_HistoryCell.Copy(m_HistoryRoot);
        cell.Setup(number, ColorOf(number));
        // With ten children the first one is removed, which leaves nine.
        if (m_HistoryRoot.Children.Count > HistoryLength)
            m_HistoryRoot.Children[0].Destroy();
        SetPrepare(true);
    }
}
