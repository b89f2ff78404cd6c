namespace Brevant.Net;

/// The robot as the user dressed it. Each id names an owned part.
[Serializable]
public class UserCharacter
{
    public string UserCharacterId;
    public string UserBodyId;
    public string UserLegId;
    public string UserAccessoryId;
    public string UserEyeId;
    public string UserMouthId;
    public string UserBackpackId;
    public string UserPatternId;
    /// Colour types by colour number, counted from 1.
    public int[] Colors;
    public int TextureType;
}

[Serializable]
public class UserParameter
{
    public int Power;
    public int Armor;
    public int BulletSpeed;
    public int Accuracy;
    public int CoolTime;
    public int FuelEfficiency;
    public int MaxMovingSpeed;
    public int UnusedSkillPoint;
}
