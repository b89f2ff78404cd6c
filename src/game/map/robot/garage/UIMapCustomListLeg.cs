/*
 * Adds grades and timed items to the parts list for legs, and tells the dispatcher when the list
 * shows or hides. The base class drives it through the overridden methods, which pass the worn and
 * the chosen part on to LegGrades.
 */
using System.Collections;
using Brevant.Net;

/// <summary>All legs that the player has, with what each is good at.</summary>
public class UIMapCustomListLeg : UIMapCustomPartsList
{
    public new const string AssetPath = "UI/UIMapCustomListLeg";

    LegGrades m_LegGrades;
    UIUsedItemList m_UIUsedItemList;

    // Legs bring their own colour.
    protected override bool IsDressing => m_Param.RoboController?.IsChanging(EquipmentType.Leg) == true;

    protected override IEnumerator Prepare()
    {
        m_LegGrades.Initialize();
        m_UIUsedItemList.Initialize(m_Param.Dispatcher, m_Param.UsedItems);
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        // This method is no iterator, so the event goes out at the call itself, before the base's
        // steps run.
        m_Param.Dispatcher.Dispatch(Event.ShowLegList);
        return base.OnShow();
    }

    protected override IEnumerator OnHide()
    {
        m_Param.Dispatcher.Dispatch(Event.HideLegList);
        return base.OnHide();
    }

    protected override void SetCurrentParameter(Equipment current)
    {
        // An id of 0 stands for no part, and the grades shown before then stay.
        if (current.EquipmentId > 0)
            m_LegGrades.ShowCurrent(current);
    }

    protected override void SetParameter(Equipment? part)
    {
        base.SetParameter(part);
        if (part is not null)
            m_LegGrades.Show(part, isWorn: true);
    }

    protected override void ActivateCurrentParameter(bool isShow) => m_LegGrades.ActivateCurrent(isShow);
}
