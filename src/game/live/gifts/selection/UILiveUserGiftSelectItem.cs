/*
 * Draws a row that is either a gift or an ornament, switching on the parts of the one and hiding
 * those of the other. Clicks leave as the events of the gift cell or the ornament cell, with the
 * same payloads, so a listener needn't know which list they came from.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using Row = Brevant.Live.UILiveUserGiftSelectDisplay.DisplayData;

namespace Brevant.Live;

/// <summary>Something that the player holds.</summary>
public class UILiveUserGiftSelectItem : GiftSelectCell<Row>
{
    SceneObject m_PresentYellBase,
        m_PresentOrnamentBase;
    SceneObject m_NewBadge,
        m_LimitedIcon,
        m_PutOnObj,
        m_BoughtObj;
    UIGiftIcon m_GiftIcon;
    ImageBundleHelper m_OrnamentIcon;
    SceneObject m_PointRoot,
        m_AmountRoot;
    Text m_PointText,
        m_AmountText;

    protected override IDispatcher GetDispatcher(Row row) => row.Dispatcher;

    protected override void Show(Row row)
    {
        var (gift, ornament) = (row.GiftData, row.Ornament);
        m_PresentYellBase.ActiveSelf = m_GiftIcon.Object.ActiveSelf = m_AmountRoot.ActiveSelf = gift is not null;
        m_PresentOrnamentBase.ActiveSelf = m_OrnamentIcon.Object.ActiveSelf = ornament is not null;
        m_NewBadge.ActiveSelf = row.IsNew;
        m_LimitedIcon.ActiveSelf = gift?.IsLiveLimited == true;
        m_PutOnObj.ActiveSelf = ornament?.WearState == OrnamentRow.DispState.Wearing;
        // Worn counts as bought, whatever `IsPaid` says.
        m_BoughtObj.ActiveSelf = m_PutOnObj.ActiveSelf || ornament?.IsPaid == true;
        // For an ornament only "×" is left, but its root is hidden above.
        m_AmountText.Value = $"×{gift?.UserGiftItem!.Amount}";
        m_GiftIcon.Setup(gift?.GiftItem);
        // Loaded for ornaments alone, because the path needs the ornament and its performer.
        if (ornament is not null)
            m_OrnamentIcon.Load(
                ornament.Data.GetIconPath(ornament.PellomaId),
                CommonItem.GetIconSizeName(CommonItem.IconSizeType.Normal)
            );
        // A gift gives its own points, a paid ornament null, and an unpaid one the points that it
        // would bring.
        ShowPoints(
            m_PointRoot,
            m_PointText,
            ornament is null ? gift!.GiftItem?.LivePoint
                : ornament.IsPaid ? null
                : ornament.Data.GetLivePoint()
        );
    }

    protected override void OnClick(Row row)
    {
        m_NewBadge.ActiveSelf = false;
        if (row.GiftData is not null)
            m_Dispatcher!.Dispatch(UILiveGiftSelectItem.Event.OnClick, row.GiftData);
        else
            m_Dispatcher!.Dispatch(UILiveOrnamentSelectItem.Event.OnClick, row.Ornament);
    }
}
