namespace Brevant.EventOperations;

/// <summary>Places on the stage, and each character's size and name.</summary>
public class CharaPreData : DataAsset
{
    public enum PrePosType
    {
        Player_Right_1 = 0,
        Player_Right_2 = 1,
        Player_Right_3 = 2,
        Player_Left_1 = 3,
        Player_Left_2 = 4,
        Player_Left_3 = 5,
        Player_Center = 6,
        Human_Right_1 = 7,
        Human_Right_2 = 8,
        Human_Right_3 = 9,
        Human_Left_1 = 10,
        Human_Left_2 = 11,
        Human_Left_3 = 12,
        Human_Center = 13,
    }

    [Serializable]
    public class CharaPrePosData
    {
        public Vector3 Pos;
        public Vector3 Rot;
    }

    [Serializable]
    public class PreScaleInfo
    {
        public string Chara = "";
        public Vector3 Scale = Vector3.One;
    }

    [Serializable]
    public class CharaNameInfo
    {
        public string Chara = "";

        /// <summary>The name that the player reads.</summary>
        public string Name = "";
    }

    /// <summary>One entry for each `PrePosType`, in their order.</summary>
    public CharaPrePosData[] PrePosData = [];
    public PreScaleInfo[] PreScale = [];
    public CharaNameInfo[] CharaName = [];

    public CharaPrePosData GetPrePos(PrePosType type) => PrePosData[(int)type];

    public Vector3 GetPreScale(string? chara)
    {
        if (string.IsNullOrEmpty(chara))
            AppLog.Event.Error("{0}", chara);
        return Array.Find(PreScale, info => info.Chara == chara)?.Scale ?? Vector3.One;
    }

    /// <summary>The robot bears the name that the player has given, once there is one.</summary>
    public string GetCharaName(string? chara)
    {
        if (chara == EventChara.PlayerName && TalkUtil.GetUserName() is not "" and var given)
            return given;
        if (!string.IsNullOrEmpty(chara) && Array.Find(CharaName, info => info.Chara == chara) is { } found)
            return found.Name;
        AppLog.Event.Error("{0}", chara);
        return "";
    }
}

/// <summary>States of a face.</summary>
public enum CharaFacialType
{
    anim_none = 0,
    anim_enjoy = 1,
    anim_happy = 2,
    anim_surprise = 3,
    anim_mangaEye01 = 4,
    anim_anger = 5,
    anim_doya = 6,
    anim_love = 7,
    anim_sad = 8,
}
