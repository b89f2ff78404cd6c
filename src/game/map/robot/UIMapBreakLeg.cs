using Brevant;
using Brevant.Net;

/// <summary>Says that a pair of legs has broken, and what the robot walks on now.</summary>
public class UIMapBreakLeg : Component
{
    public const string AssetPath = "UI/UIMapBreakLeg";

    public class Param
    {
        /// <summary>The picture's name: the broken legs' model.</summary>
        public string IconPath,
            Msg;
        public int Remain;

        /// <summary>The robot is back on its first legs.</summary>
        public bool IsDefault;
    }

    /// <summary>Seconds, including the animations at both ends.</summary>
    const float ShowTime = 3.2f;

    ImageBundleHelper m_IconHelper;
    Text m_MainText;
    SceneObject m_RemainRoot;
    Text m_RemainLabel;
    Text m_RemainNum;

    /// <summary>Shows the note, which closes by itself.</summary>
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
