/*
 * Works with two displays: a fitting robot that wears the part, and a grade panel chosen by the
 * part's type. The robot is made once in OnCreated and lives until OnDestroyed, while SetItemInfo
 * runs again for each part that is shown. An arrow looks up the neighbouring article and hands it
 * to SetItemInfo, which then decides anew which arrows remain.
 */
using Brevant;
using Brevant.Net;

/// A part for the robot: what it is good at beside the one worn now, and how it looks on the robot. The arrows lead to the shop's other parts.
public class UIMapFacilityShopGarageItemConfirm : UIMapFacilityShopItemConfirm
{
    public new const string AssetPath = "UI/UIMapFacilityShopGarageItemConfirm";
    const string Fitting = "Prefabs/RobotFitting";

    /// <summary>
    /// The numbers are used: Neighbour hands them to the article as the direction, -1 or 1.
    /// </summary>
    enum ArrowType
    {
        Left = -1,
        Right = 1,
    }

    Picture m_RenderImage;
    Button m_LeftButton;
    Button m_RightButton;
    LegGrades m_LegGrades;
    UIMapCustomAlphaGrade m_EyeGrade;
    UIMapCustomCapacityGrade m_CapacityGrade;

    [NonSerialized]
    RobotFitting? m_Fitting;

    protected override void OnCreated()
    {
        m_LegGrades.Initialize();
        m_EyeGrade.Initialize(UIMapCustomAlphaGrade.EyeColors);
        // The robot is a copy that this screen owns, so OnDestroyed has to remove it.
        m_Fitting = BuiltIn.Load<RobotFitting>(Fitting)!.Copy();
        m_RenderImage.Texture = m_Fitting.Picture;
        m_LeftButton.Clicked += () => Step(ArrowType.Left);
        m_RightButton.Clicked += () => Step(ArrowType.Right);
    }

    protected override void OnDestroyed()
    {
        if (m_Fitting.Exists())
            m_Fitting.Object.Destroy();
    }

    protected override void SetItemInfo(UIMapFacilityShopItem article)
    {
        base.SetItemInfo(article);
        m_LeftButton.Object.ActiveSelf = Neighbour(ArrowType.Left) != null;
        m_RightButton.Object.ActiveSelf = Neighbour(ArrowType.Right) != null;
        var type = article.Offer.PartType;
        m_LegGrades.Object.ActiveSelf = type == EquipmentType.Leg;
        m_EyeGrade.Object.ActiveSelf = type == EquipmentType.Eye;
        m_CapacityGrade.Object.ActiveSelf = type == EquipmentType.Backpack;
        // The arrows are set before this exit, so they work even for a part that the master data
        // doesn't know.
        if (MasterDataManager.I.FindEquipment(type, (int)article.Offer.Item.ItemId) is not { } part)
            return;
        m_Fitting!.Wear(part);
        // When nothing of this type is worn, a new Equipment with grade E is compared, which gives
        // the eye panel a grade to show.
        Compare(part, UserManager.I.GetCurrentEquipment(type) ?? new Equipment { AdditionalLoadDistanceGrade = AlphabeticalGrade.E });
    }

    void Compare(Equipment part, Equipment worn)
    {
        // For the part that is already worn, the current values would only repeat the new ones, so
        // they are switched off.
        var isOther = part.EquipmentId != worn.EquipmentId;
        // Other types have no panel: SetItemInfo has hidden all three by now, and nothing is
        // filled here.
        switch (part.EquipmentType)
        {
            case EquipmentType.Leg:
                m_LegGrades.Show(part);
                m_LegGrades.ShowCurrent(worn);
                m_LegGrades.ActivateCurrent(isOther);
                break;
            case EquipmentType.Eye:
                m_EyeGrade.SetParameterEye(part.AdditionalLoadDistanceGrade);
                m_EyeGrade.SetCurrentInfo(worn.AdditionalLoadDistanceGrade);
                m_EyeGrade.ActivateCurrentInfo(isOther);
                break;
            case EquipmentType.Backpack:
                m_CapacityGrade.SetParameter(part.AdditionalCapacity);
                m_CapacityGrade.SetCurrentInfo(worn.AdditionalCapacity);
                m_CapacityGrade.ActivateCurrentInfo(isOther);
                break;
        }
    }

    UIMapFacilityShopItem? Neighbour(ArrowType arrow) => m_Article.Neighbour((int)arrow);

    /// <summary>
    /// Does nothing at the end of the list, where Neighbour gives null.
    /// </summary>
    void Step(ArrowType arrow)
    {
        if (Neighbour(arrow) is { } next)
            SetItemInfo(next);
    }
}
