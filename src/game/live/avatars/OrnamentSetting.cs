/// <summary>Settings of an ornament: how it is attached to the performer, and what it hides.</summary>
public class OrnamentSetting : Component
{
    /// <summary>The name that its object gets, when this isn't empty.</summary>
    public string replaceName = "";
    public bool isHideUnderwear;
    public eHairType HideHairType;

    /// <summary>Single haircuts that it hides.</summary>
    public UniqueHairType[] HideHairUnique = [];
    public bool isHideBodyChild;

    /// <summary>Shrinks the hair, to make room under a hat.</summary>
    public bool isBoneAccScale;
    public PellomaOffset[] Offset = [];

    /// <summary>Ornaments that may stay at the same place beside this one.</summary>
    public int[] AcceptList = [];

    public enum eHairType
    {
        None = 0,
        HideChild = 1,
        HideAll = 2,
    }

    [Serializable]
    public class UniqueHairType
    {
        public int HairId;
        public eHairType HairType;
    }

    [Serializable]
    public class PellomaOffset
    {
        public int pellomaId;
        public Vector3 position;
        public Vector3 rotation;
        public Vector3 scale = Vector3.One;
    }

    /// <summary>Copies all but the name.</summary>
    public void Copy(OrnamentSetting src)
    {
        isHideUnderwear = src.isHideUnderwear;
        HideHairType = src.HideHairType;
        HideHairUnique = src.HideHairUnique;
        isHideBodyChild = src.isHideBodyChild;
        isBoneAccScale = src.isBoneAccScale;
        Offset = src.Offset;
        AcceptList = src.AcceptList;
    }

    public int GetPellomaOffsetIndex(int pellomaId) => Array.FindIndex(Offset, offset => offset.pellomaId == pellomaId);

    public PellomaOffset? GetPellomaOffset(int pellomaId) =>
        Array.Find(Offset, offset => offset.pellomaId == pellomaId);

    public eHairType GetHideHairType(int hairModelId) =>
        Array.Find(HideHairUnique, unique => unique.HairId == hairModelId)?.HairType ?? HideHairType;

    /// <summary>Adds what it hides to what others hide.</summary>
    public void ApplyFlags(int hairModelId, ref eHairType hairType, ref bool isHideBodyChild, ref bool isBoneAccScale)
    {
        if (GetHideHairType(hairModelId) is var hides and not eHairType.None)
            hairType = hides;
        isHideBodyChild |= this.isHideBodyChild;
        isBoneAccScale |= this.isBoneAccScale;
    }
}
