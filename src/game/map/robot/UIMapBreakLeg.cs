using Brevant;
using Brevant.Net;

/// Says that a pair of legs has broken, and what the robot walks on now.
public class UIMapBreakLeg : Component
{
    public const string AssetPath = "UI/UIMapBreakLeg";

    public class Param
    {
        /// The picture's name: the broken legs' model.
        public string IconPath,
            Msg;
        public int Remain;

        /// The robot is back on its first legs.
        public bool IsDefault;
    }

    /// Seconds, with its coming and going.
    const float ShowTime = 3.2f;

    ImageBundleHelper m_IconHelper;
    Text m_MainText;
    SceneObject m_RemainRoot;
    Text m_RemainLabel;
    Text m_RemainNum;

    /// Shows the note, which goes by itself.
    public static void Create(Param param, IMapUICreator creator)
    {
        var note = creator.Create(AssetPath);
        note.Get<UIMapBreakLeg>()!.Initialize(param);
        note.Destroy(ShowTime);
    }

    void Initialize(Param param)
    {
        m_IconHelper.Load(Equipment.GetEquipmentIconPath(EquipmentType.Leg)!, param.IconPath);
        m_MainText.Value = param.Msg;
        m_RemainRoot.ActiveSelf = !param.IsDefault;
        m_RemainLabel.Value = MessageDataManager.I.GetMessage(MessageId.MapData.BrokenLegRemain);
        m_RemainNum.Value = param.Remain.ToString();
    }
}
