/*
 * Keeps a robot's outfit and, in a class of its own, a set of parameter points. ApplyEquipmentId
 * writes the id fields that PartId reads, both switching on the same seven equipment types, while
 * ApplyColor and ApplyMatCap change the look. CopyTo makes a separate copy, so one can be edited
 * while the other keeps its state.
 */
namespace Brevant.Net;

/// <summary>The robot as the user dressed it. Each id names an owned part.</summary>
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

    /// <summary>Colour types by colour number, counted from 1.</summary>
    public int[] Colors;
    public int TextureType;

    /// <summary>Returns null or an empty text where the robot wears nothing.</summary>
    public string? PartId(EquipmentType type) =>
        type switch
        {
            EquipmentType.Body => UserBodyId,
            EquipmentType.Leg => UserLegId,
            EquipmentType.Accessory => UserAccessoryId,
            EquipmentType.Eye => UserEyeId,
            EquipmentType.Mouth => UserMouthId,
            EquipmentType.Backpack => UserBackpackId,
            EquipmentType.Pattern => UserPatternId,
            _ => null,
        };

    /// <summary>
    /// Stores the id as given, null included, without checking that the user owns it. A type
    /// outside the seven changes nothing, and PartId returns null for it; a new type needs a case
    /// in both.
    /// </summary>
    public void ApplyEquipmentId(EquipmentType type, string userEquipmentId)
    {
        switch (type)
        {
            case EquipmentType.Body:
                UserBodyId = userEquipmentId;
                break;
            case EquipmentType.Leg:
                UserLegId = userEquipmentId;
                break;
            case EquipmentType.Accessory:
                UserAccessoryId = userEquipmentId;
                break;
            case EquipmentType.Eye:
                UserEyeId = userEquipmentId;
                break;
            case EquipmentType.Mouth:
                UserMouthId = userEquipmentId;
                break;
            case EquipmentType.Backpack:
                UserBackpackId = userEquipmentId;
                break;
            case EquipmentType.Pattern:
                UserPatternId = userEquipmentId;
                break;
        }
    }

    /// <summary>Sets a colour. Numbers count from 1; unknown ones are ignored.</summary>
    public void ApplyColor(int colorNum, int colorType)
    {
        // Number 1 writes index 0; with three colours, number 4 is skipped. Null Colors makes the
        // comparison false, so nothing is written.
        if (colorNum <= Colors?.Length)
            Colors[colorNum - 1] = colorType;
    }

    public void ApplyMatCap(int matCapType) => TextureType = matCapType;

    /// <summary>The copy shares nothing with this one.</summary>
    public void CopyTo(out UserCharacter copy)
    {
        // Colors still points to the same array after this step. The ids are shared too, but
        // strings cannot change, so that does no harm.
        copy = (UserCharacter)MemberwiseClone();
        // Without its own array, ApplyColor on one robot would recolour both. A null array stays
        // null.
        copy.Colors = (int[])Colors?.Clone()!;
    }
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
    /// <summary>
    /// PointsOf does not reach this field, so it has to be updated by itself.
    /// </summary>
    public int UnusedSkillPoint;

    /// <summary>
    /// Returns the field itself, not its value: PointsOf(UserParameterType.Power) += 5 raises
    /// Power. Kept in a plain int local, the result is only a copy.
    /// </summary>
    public ref int PointsOf(UserParameterType type)
    {
        switch (type)
        {
            case UserParameterType.Power:
                return ref Power;
            case UserParameterType.Armor:
                return ref Armor;
            case UserParameterType.BulletSpeed:
                return ref BulletSpeed;
            case UserParameterType.Accuracy:
                return ref Accuracy;
            case UserParameterType.CoolTime:
                return ref CoolTime;
            case UserParameterType.FuelEfficiency:
                return ref FuelEfficiency;
            // Takes MaxMovingSpeed and any value not listed above, since a ref return must point
            // at some field.
            default:
                return ref MaxMovingSpeed;
        }
    }
}
