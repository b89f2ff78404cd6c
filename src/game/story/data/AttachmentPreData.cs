namespace Brevant.EventOperations;

/// <summary>Where characters hold what they carry.</summary>
public class AttachmentPreData : DataAsset
{
    public enum PrePosType
    {
        ClayBird = 0,
    }

    [Serializable]
    public class PrePosData
    {
        public Vector3 Pos;
        public Vector3 Rot;
    }

    /// <summary>One entry for each `PrePosType`, in their order.</summary>
    public PrePosData[] PrePosDataList = [];

    public PrePosData GetPrePos(PrePosType type) => PrePosDataList[(int)type];
}
