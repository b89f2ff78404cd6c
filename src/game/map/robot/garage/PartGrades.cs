/*
 * Compares a part with the one of the same type that the robot wears now. Show picks the one view
 * that suits the part's type, asks UserManager for the worn part and hands both to that view.
 * OnCreated prepares the leg and eye views first; the backpack's view needs no preparation.
 */
using Brevant;
using Brevant.Net;

/// <summary>What a part for the robot is good at, beside the one that it wears now.</summary>
public class PartGrades : Component
{
    LegGrades m_Leg;
    UIMapCustomAlphaGrade m_Eye;
    UIMapCustomCapacityGrade m_Backpack;

    protected override void OnCreated()
    {
        m_Leg.Initialize();
        m_Eye.Initialize(UIMapCustomAlphaGrade.EyeColors);
    }

    /// <summary>Shows the grades of a part. They are hidden for parts that have none, which only look good.</summary>
    public void Show(Equipment? part)
    {
        var type = part?.EquipmentType ?? default;
        m_Leg.Object.ActiveSelf = type == EquipmentType.Leg;
        m_Eye.Object.ActiveSelf = type == EquipmentType.Eye;
        m_Backpack.Object.ActiveSelf = type == EquipmentType.Backpack;
        Object.ActiveSelf = type is EquipmentType.Leg or EquipmentType.Eye or EquipmentType.Backpack;
        if (!Object.ActiveSelf)
            return;
        // With nothing worn a blank Equipment stands in, so the views still get values to compare
        // with, such as grade E for eyes.
        var worn = UserManager.I.GetCurrentEquipment(type)
            ?? new Equipment { AdditionalLoadDistanceGrade = AlphabeticalGrade.E };
        var isOther = part!.EquipmentId != worn.EquipmentId;
        switch (type)
        {
            case EquipmentType.Leg:
                m_Leg.Show(part, isWorn: false);
                m_Leg.ShowCurrent(worn);
                m_Leg.ActivateCurrent(isOther);
                break;
            case EquipmentType.Eye:
                m_Eye.SetParameterEye(part.AdditionalLoadDistanceGrade);
                m_Eye.SetCurrentInfo(worn.AdditionalLoadDistanceGrade);
                m_Eye.ActivateCurrentInfo(isOther);
                break;
            // Only a backpack gets here, since the return above has sent off the types without
            // grades.
            default:
                m_Backpack.SetParameter(part.AdditionalCapacity);
                m_Backpack.SetCurrentInfo(worn.AdditionalCapacity);
                m_Backpack.ActivateCurrentInfo(isOther);
                break;
        }
    }
}
