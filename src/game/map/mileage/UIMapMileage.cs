/*
 * Settles the player's steps with the server, then shows the week's walk and the offers that
 * points can buy. OnOpen sends the request and waits for an answer or a refusal; a refusal ends in
 * ShowNothing, while an answer fills the texts, creates a row for each offer and starts Countup.
 * Countup drives Show from the values before the settlement to those after it. A click on a row
 * opens the confirmation window, whose callback leads to Buy; on success the row gets the server's
 * new item and all rows are refreshed.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Brevant.UI;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

public class UIMapMileageParam : UIStacker.DefaultParam
{
    public Action OnBack;
}

/// <summary>Shows how far the robot has walked this week, and what the player can buy with its steps.</summary>
public class UIMapMileage : UIListAnimationCommon<UIMapMileageParam>
{
    public const string AssetPath = "UI/UIMapMileage";
    const float CountupWait = 1,
        CountupTime = 0.3f;

    Text m_ChallengeInfo;
    Text m_ChallengeStepValue;
    Text m_StepsUnit;
    Text m_ChallengeDistanceValue;
    Text m_StepsToPointDesc;
    UIUserMileagePoint m_uiUserMileagePoint;
    Text m_PointUnit;
    Text m_ShopDate;
    Image m_MileageGraph;
    Box m_Walker;
    Box m_WalkerWay;

    /// <summary>Shown when the robot has walked all steps that count in a week.</summary>
    SceneObject m_MileageGoalFull;
    SceneObject m_Fireworks;
    Box m_ShopItemRoot;
    UIMapMileageShopItem m_ShopItemOriginal;

    /// <summary>
    /// Null until the server answers, and still null after a refusal; OnOpen tells the two cases
    /// apart with its own flag.
    /// </summary>
    [NonSerialized]
    MileageSettleResponse? m_Response;
    readonly List<UIMapMileageShopItem> m_ShopItemList = [];

    protected override IEnumerator OnOpen(UIMapMileageParam? param)
    {
        yield return base.OnOpen(param);
        m_ChallengeInfo.Value = Message(MessageId.MapData.UIMapMileageChallengeInfo);
        m_StepsUnit.Value = Message(MessageId.CommonData.MileageSteps_Unit);
        m_PointUnit.Value = Message(MessageId.CommonData.MileagePoint_Unit);
        var isRefused = false;
        NetworkManager.I.Request(
            new MileageSettleApi { Param = { Steps = new(), Locations = [] } },
            response => m_Response = response,
            () => isRefused = true
        );
        // Both outcomes must end the wait: with the response alone, a refused request would keep
        // this coroutine waiting for ever.
        yield return WaitFor.Until(() => m_Response is not null || isRefused);
        if (m_Response is not { } answer)
        {
            ShowNothing();
            yield break;
        }
        var (steps, points) = (m_StepsUnit.Value, m_PointUnit.Value);
        m_StepsToPointDesc.Value =
            $"{answer.BaseStep}{steps}で{answer.PointPerBaseStep}ポイント。一週間に{answer.MaxStepCount:N0}{steps}まで。";
        // Without a date for the next change of offers, the first sentence of the shop text is
        // left out.
        var day = answer.ShopItemSwitchedAt?.ToString(Message(MessageId.CommonData.DateTimeSimpleFormat));
        m_ShopDate.Value =
            (day is null ? "" : $"{day}に、また新しく数えます。")
            + $"持てるのは{answer.MaxMileagePoint:N0}{points}まで。";
        foreach (var item in answer.ShopItems)
        {
            var row = m_ShopItemOriginal.Copy(m_ShopItemRoot.Object);
            row.Setup(item, OnClickShopItem);
            m_ShopItemList.Add(row);
        }
        m_uiUserMileagePoint.SetAmount(answer.BeforeMileagePoint, answer.AfterMileagePoint);
        // Shows the old values at once, because Countup waits a second before it draws anything.
        Show(answer, 0);
        // Not awaited, so that opening the page ends while the numbers are still counting.
        Run(Countup(answer));
    }

    static string Message<TId>(TId id)
        where TId : struct, Enum => MessageDataManager.I.GetMessage(id);

    /// <summary>
    /// Used when the settlement is refused: the texts that depend on the answer are blanked or
    /// replaced, and no offers are listed.
    /// </summary>
    void ShowNothing()
    {
        m_ChallengeStepValue.Value = "–";
        m_ChallengeDistanceValue.Value = m_ShopDate.Value = "";
        m_StepsToPointDesc.Value = "記録を読めませんでした。";
        m_MileageGraph.FillAmount = 0;
        m_Walker.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Waits one second, counts for 0.3 seconds with one Show per frame, then sets the final
    /// values. The sounds for points and for steps have separate conditions, since either may grow
    /// without the other.
    /// </summary>
    IEnumerator Countup(MileageSettleResponse answer)
    {
        var hasMorePoints = answer.AfterMileagePoint > answer.BeforeMileagePoint;
        if (hasMorePoints)
            SoundManager.I.PlaySe(SoundId.SE.MileagePointAppearance);
        yield return WaitFor.Seconds(CountupWait);
        m_uiUserMileagePoint.CanUpdateDiffAmount = true;
        if (answer.AfterSteps > answer.BeforeSteps)
            SoundManager.I.PlaySe(SoundId.SE.MileagePointUp);
        for (var time = 0f; time < CountupTime; time += Clock.Delta)
        {
            Show(answer, time / CountupTime);
            yield return null;
        }
        // The loop ends before its share reaches 1, so this call is needed to land exactly on the
        // final values.
        Show(answer, 1);
        if (hasMorePoints)
            SoundManager.I.PlaySe(SoundId.SE.MileagePointIn);
        // Celebrates only the settlement that reaches the limit. With a limit of 10,000, going
        // from 9,000 to 10,000 lights the fireworks, but opening the page again at 10,000 doesn't.
        if (answer.AfterSteps >= answer.MaxStepCount && answer.BeforeSteps < answer.MaxStepCount)
        {
            SoundManager.I.PlaySe(SoundId.SE.MileagePointMax);
            SoundManager.I.PlaySe(SoundId.SE.MileagePointFIreworks);
            m_Fireworks.ActiveSelf = true;
        }
    }

    /// <summary>
    /// Draws one moment of the count; share runs from 0 (before) to 1 (after). With 2,000 steps
    /// before, 6,000 after, a limit of 10,000 and 3 km, a share of 0.5 shows 4,000 steps, 2 km and
    /// a graph filled to 0.4.
    /// </summary>
    void Show(MileageSettleResponse answer, float share)
    {
        var steps = float.Lerp(answer.BeforeSteps, answer.AfterSteps, share);
        m_ChallengeStepValue.Value = $"{steps:N0}";
        // The distance grows in proportion to the steps. At the end, or without steps, the factor
        // is 1, which shows the exact weekly distance and avoids a division by zero.
        var walked = share < 1 && answer.AfterSteps > 0 ? steps / answer.AfterSteps : 1;
        m_ChallengeDistanceValue.Value = $"{answer.WeeklyMileage * walked:0.#} km";
        // Steps beyond the limit keep the graph full, and a limit of zero leaves it empty.
        var way = answer.MaxStepCount > 0 ? Math.Clamp(steps / answer.MaxStepCount, 0, 1) : 0;
        m_MileageGraph.FillAmount = way;
        // The exact comparison works because the clamp returns precisely 1 at or above the limit.
        m_MileageGoalFull.ActiveSelf = way == 1;
        // The way is centred on zero: on a width of 500, a share of 0.4 puts the walker at X =
        // -50.
        m_Walker.Transform.LocalPosition = m_Walker.Transform.LocalPosition with
        {
            X = (way - .5f) * m_WalkerWay.Size.X,
        };
    }

    void OnClickShopItem(UIMapMileageShopItem row) =>
        Stacker.Push<UIMapMileageShopItemConfirm>(
            UIMapMileageShopItemConfirm.AssetPath,
            new UIMapMileageShopItemConfirmParam
            {
                item = row.Item,
                OnClickClose = () => Stacker.Pop(),
                OnClickBuy = (id, count) => Buy(row, id, count),
            }
        );

    void Buy(UIMapMileageShopItem row, int id, int count) =>
        NetworkManager.I.Request(
            new MileageBuyApi
            {
                Param = { Id = id, Amount = count },
                OnSuccess = response =>
                {
                    SoundManager.I.PlaySe(SoundId.SE.MapPurchaseItem);
                    // Must come before the refresh, which reads the remaining purchases from this
                    // item. The other rows are refreshed too, because the spent points may have
                    // made them too dear.
                    row.Item = response.UpdatedShopItem;
                    foreach (var item in m_ShopItemList)
                        item.Refresh();
                    // The message waits until the confirmation window has finished closing.
                    Stacker
                        .Pop()
                        .ObserveComplete(() => UIManager.I.OpenOkDialog("", MessageId.CommonData.ShopExchangedMessage));
                },
            }
        );

    public void OnClickHelpButton() =>
        UIManager.I.OpenOkDialog(
            MessageDataManager.I.GetMessage(MessageId.MapData.UIMapMileageHelpTitle),
            MessageId.MapData.UIMapMileageHelpMsg
        );

    public void OnClickClose() => m_Param.OnBack();

    protected override void OnBackKey() => OnClickClose();
}

/// <summary>An offer that is paid with steps.</summary>
public class UIMapMileageShopItem : Component
{
    Button m_Button;
    ImageBundleHelper m_IconHelper;
    Text m_NameText;
    Text m_DescriptionText;
    Text m_PointText;
    Text m_LeftText;
    Color m_EnoughColor,
        m_ShortColor;

    /// <summary>
    /// Buy replaces this after a purchase; the texts follow only when Refresh is called.
    /// </summary>
    [NonSerialized]
    public MileageShopItem Item;

    /// <summary>
    /// Call it once for each copied row, as every call adds another click handler. The handler
    /// receives the row rather than the item, so it reads the item as it is at the time of the
    /// click.
    /// </summary>
    public void Setup(MileageShopItem item, Action<UIMapMileageShopItem> onClick)
    {
        Item = item;
        m_IconHelper.LoadItem(CommonItem.Of(item.ItemType, item.ItemId), CommonItem.IconSizeType.Small);
        m_NameText.Value = item.Amount > 1 ? $"{item.Name} ×{item.Amount}" : item.Name;
        m_DescriptionText.Value = item.Description;
        m_Button.Clicked += () => onClick(this);
        Refresh();
    }

    /// <summary>Steps are its only price.</summary>
    public static MapShopItem MileageShopItemToMapShopItem(MileageShopItem item) =>
        new()
        {
            Id = (uint)item.Id,
            Name = item.Name,
            Description = item.Description,
            ItemType = item.ItemType,
            ItemId = (uint)item.ItemId,
            Amount = (uint)item.Amount,
        };

    /// <summary>
    /// With a limit of 3 and 2 purchases made, one is left; at zero or below the button is
    /// disabled. A lack of points only changes the colour of the price, so the player can still
    /// open the window, which gives the reason.
    /// </summary>
    public void Refresh()
    {
        var left = Item.PurchaseLimit - Item.UserPurchaseCount;
        m_PointText.Value = $"{Item.RequiredPoint} pt";
        m_LeftText.Value = left > 0 ? $"あと{left}回" : "また来週";
        m_PointText.Color = UserManager.I.IsEnoughMileagePoint(Item.RequiredPoint) ? m_EnoughColor : m_ShortColor;
        m_Button.Interactable = left > 0;
    }
}
