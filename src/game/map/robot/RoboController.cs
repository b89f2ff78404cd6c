using Brevant.Net;

namespace Brevant;

/// A built robot, on its body.
public class RoboController : Component
{
    RoboBuilder.PartsInfo[] m_PartsInfos = [];
    ColorType[] m_ColorTypes = [];

    [NonSerialized]
    RoboCustomPattern m_PatternData;

    [NonSerialized]
    RoboCustomLeg m_CustomLeg;

    /// The body first; `GetPartsInfo` finds one by its kind.
    public RoboBuilder.PartsInfo[] PartsInfos => m_PartsInfos;
    public ColorType[] ColorTypes => m_ColorTypes;
    public RoboCustomPattern PatternData => m_PatternData;
    public RoboCustomLeg CustomLeg => m_CustomLeg;

    public void Init(
        RoboBuilder.PartsInfo[] partsInfos,
        SceneObject pellModel,
        RoboCustomPattern pattern,
        RoboBuildParam param,
        RoboCustomLeg customLeg
    )
    {
        (m_PartsInfos, m_PatternData, m_CustomLeg) = (partsInfos, pattern, customLeg);
        m_ColorTypes = param.ColorTypes ?? RoboBuilder.GetDefaultColorTypes(pattern, customLeg);
        pellModel.ActiveSelf = GetPartsInfo(EquipmentType.Backpack)!.PartsModel == null;
    }

    public RoboBuilder.PartsInfo? GetPartsInfo(EquipmentType type) =>
        m_PartsInfos.Length > 0 ? RoboBuilder.GetPartsInfo(m_PartsInfos, type) : null;
}
