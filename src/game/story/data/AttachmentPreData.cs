namespace Brevant.EventOperations;

/// Where characters hold what they carry.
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

    /// One entry for each `PrePosType`, in their order.
    public PrePosData[] PrePosDataList = [];

    public PrePosData GetPrePos(PrePosType type) => PrePosDataList[(int)type];
}
