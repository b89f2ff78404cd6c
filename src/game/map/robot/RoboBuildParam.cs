/*
 * Describes a robot as model ids, colours and a finish, which `RoboBuilder.Create` turns into a
 * model. The factory methods all end in the overload that takes `ColorType[]`, and differ in where
 * their ids come from: the caller, a server's character, or the tutorial's defaults. A server
 * names parts by the ids of a user's equipment, so `PartsIdToModelId` first finds the set and then
 * asks the master data for its model. None of the factories sets `IsCreateEffect`; a caller who
 * wants leg effects sets it before building.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>What a robot is put together from. An id below 1 leaves that place empty; only a body must be there.</summary>
public class RoboBuildParam
{
    public int BodyModelId,
        LowerModelId,
        HeadModelId,
        EyeModelId,
        MouthModelId,
        BackpackModelId,
        PatternId;

    /// <summary>Whether the robot also gets the effects of its legs.</summary>
    public bool IsCreateEffect;

    /// <summary>The robot's six colours, or none for those of the pattern.</summary>
    public ColorType[]? ColorTypes;
    /// <summary>
    /// `RoboBuilder.SetPattern` compares this with `Shiny`; the other values give a MatCap power of
    /// 0.
    /// </summary>
    public TextureType MatCapType;

    /// <summary>
    /// Keeps the given colour array itself, and the built robot goes on using it, so a later colour
    /// change on that robot also shows here.
    /// </summary>
    public static RoboBuildParam CreateRoboBuildParam(
        int bodyModelId,
        int lowerPartModelId,
        int headModelIds,
        int eyeModelId,
        int mouthModelId,
        int backpackModelId,
        int patternId,
        ColorType[]? colorTypes,
        TextureType matCapType
    ) =>
        new()
        {
            BodyModelId = bodyModelId,
            LowerModelId = lowerPartModelId,
            HeadModelId = headModelIds,
            EyeModelId = eyeModelId,
            MouthModelId = mouthModelId,
            BackpackModelId = backpackModelId,
            PatternId = patternId,
            ColorTypes = colorTypes,
            MatCapType = matCapType,
        };

    /// <summary>
    /// Takes colours as plain numbers. They are converted into a new array, so the caller's own
    /// isn't touched later; null stays null.
    /// </summary>
    public static RoboBuildParam CreateRoboBuildParam(
        int bodyModelId,
        int lowerPartModelId,
        int headModelIds,
        int eyeModelId,
        int mouthModelId,
        int backpackModelId,
        int patternId,
        int[]? colorTypes,
        TextureType matCapType
    ) =>
        CreateRoboBuildParam(
            bodyModelId,
            lowerPartModelId,
            headModelIds,
            eyeModelId,
            mouthModelId,
            backpackModelId,
            patternId,
            ConvertIntToColorType(colorTypes),
            matCapType
        );

    /// <summary>The robot of somebody else, as a server describes it.</summary>
    public static RoboBuildParam CreateUserRoboBuildParam(UserCharacter character, UserEquipmentSet[] sets) =>
        CreateRoboBuildParam(
            PartsIdToModelId(character.UserBodyId, EquipmentType.Body, sets),
            PartsIdToModelId(character.UserLegId, EquipmentType.Leg, sets),
            PartsIdToModelId(character.UserAccessoryId, EquipmentType.Accessory, sets),
            PartsIdToModelId(character.UserEyeId, EquipmentType.Eye, sets),
            PartsIdToModelId(character.UserMouthId, EquipmentType.Mouth, sets),
            PartsIdToModelId(character.UserBackpackId, EquipmentType.Backpack, sets),
            PartsIdToModelId(character.UserPatternId, EquipmentType.Pattern, sets),
            character.Colors,
            (TextureType)character.TextureType
        );

    /// <summary>The first robot of a new player. The server may choose some of its parts.</summary>
    public static RoboBuildParam CreateTutorialRoboBuildParam()
    {
        // The cast picks the `ColorType[]` overload, since a bare null would fit both. Null
        // colours let the pattern and the legs decide, and the two zeros leave mouth and backpack
        // empty.
        var param = CreateRoboBuildParam(
            1000001,
            2000001,
            3000001,
            4000001,
            0,
            0,
            7000001,
            (ColorType[]?)null,
            TextureType.Matte
        );
        // Without master data the ids above stand as they are, so the tutorial still has a robot
        // to show.
        if (!MasterDataManager.IsValid())
            return param;
        // Overwrites the defaults one by one: a kind that isn't listed keeps its id from above,
        // and of two entries of one kind the last wins. Kinds without a case, such as `Mouth`, are
        // passed over.
        foreach (var part in MasterDataManager.I.TutorialEquipments ?? [])
            switch (part.EquipmentType)
            {
                case EquipmentType.Body:
                    param.BodyModelId = part.ModelId;
                    break;
                case EquipmentType.Leg:
                    param.LowerModelId = part.ModelId;
                    break;
                case EquipmentType.Eye:
                    param.EyeModelId = part.ModelId;
                    break;
                case EquipmentType.Pattern:
                    param.PatternId = part.ModelId;
                    break;
            }
        param.MatCapType = MasterDataManager.I.TutorialTextureType;
        return param;
    }

    /// <summary>0 for a part that isn't among them.</summary>
    public static int PartsIdToModelId(string? userEquipmentId, EquipmentType type, UserEquipmentSet[] sets) =>
        Array.Find(sets, set => set.UserEquipmentId == userEquipmentId) is { } part
            ? MasterDataManager.I.FindEquipment(part.EquipmentType, part.EquipmentId)?.ModelId ?? 0
            : 0;

    /// <summary>
    /// Null has to stay null, because it means the pattern's colours, while an empty array would
    /// fail when the first colour is read. The numbers are cast without a check.
    /// </summary>
    public static ColorType[]? ConvertIntToColorType(int[]? colors) =>
        colors is null ? null : Array.ConvertAll(colors, color => (ColorType)color);

    /// <summary>
    /// The reverse of `ConvertIntToColorType`, with null again kept as null.
    /// </summary>
    public static int[]? ConvertColorTypeToInt(ColorType[]? colors) =>
        colors is null ? null : Array.ConvertAll(colors, color => (int)color);
}
