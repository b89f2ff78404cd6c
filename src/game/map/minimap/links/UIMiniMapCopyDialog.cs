using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Lists the player's own places, the newest first. He can rename and lock them, and send the robot there.</summary>
public class UIMiniMapCopyDialog : AppStackableUI<UIMiniMapCopyDialog.Param>
{
    public const string AssetPath = "UI/UIMiniMapCopyDialog";

    public class Param : UIStacker.DefaultParam
    {
        public List<ExternalMapSaveData> SaveDatas = [];
        public Action OnClose;

        /// <summary>Opens an external map, from which the player can share a new place.</summary>
        public Action OnEntry;
        public Action<ExternalMapSaveData> OnSave,
            OnDestination;
    }

    /// <summary>A place in the list, and the dialog that handles its taps.</summary>
    public record Cell(ExternalMapSaveData Place, UIMiniMapCopyDialog Dialog);

    Button m_CloseButton;
    Button m_EntryButton;
    SceneObject m_EmptyRoot;
    ScrollView m_ScrollView;
    SceneObject m_OriginalCell;
    Text m_Num;
    Text m_AttentionMessage;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_CloseButton.Clicked += () => m_Param.OnClose();
        m_EntryButton.Clicked += () => m_Param.OnEntry();
        m_AttentionMessage.Value = MessageDataManager.I.GetMessage(
            MessageId.MapData.MiniMapLocationRegistrationAttention
        );
        Rebuild(m_Param.SaveDatas);
        yield break;
    }

    public void Rebuild(List<ExternalMapSaveData> places)
    {
        m_EmptyRoot.ActiveSelf = places.Count == 0;
        m_ScrollView.Object.ActiveSelf = places.Count > 0;
        m_Num.Value = $"{places.Count}/{MapSaveData.REGISTERD_LOCATION_MAX}";
        m_ScrollView.Build([.. places.AsEnumerable().Reverse().Select(place => new Cell(place, this))], m_OriginalCell);
    }

    public void Save(ExternalMapSaveData place) => m_Param.OnSave(place);

    public void GoTo(ExternalMapSaveData place)
    {
        m_Param.OnDestination(place);
        m_Param.OnClose();
    }

    protected override void OnBackKey() => m_Param.OnClose();
}
