using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What a robot wears, and whether it may.</summary>
static class Garage
{
    public const int FirstLegId = 1;

    public static UserEquipmentSet FirstLeg(Call call) =>
        call.All<UserEquipmentSet>()
            .First(part => part.EquipmentType == EquipmentType.Leg && part.EquipmentId == FirstLegId);

    /// <summary>Puts on the legs that never break, in their own paint.</summary>
    public static void WearFirstLeg(Call call)
    {
        var (character, leg) = (call.Find<UserCharacter>()!, FirstLeg(call));
        character.ApplyEquipmentId(EquipmentType.Leg, leg.UserEquipmentId);
        character.Colors[RoboBuilder.LEG_COLOR_NO] =
            leg.Color > 0 ? leg.Color : Newcomer.Colors[RoboBuilder.LEG_COLOR_NO];
        call.Change(character);
    }

    /// <summary>In place of a worn part that the tables no longer have, puts on the first of its kind, which everybody has.</summary>
    public static void ReplaceLostParts(Call call)
    {
        foreach (var type in Enum.GetValues<EquipmentType>())
        {
            var character = call.Find<UserCharacter>()!;
            if (
                call.Find<UserEquipmentSet>(character.PartId(type) ?? "") is not { } worn
                || call.Master.FindPart(type, worn.EquipmentId) is not null
            )
                continue;
            if (type == EquipmentType.Leg)
            {
                WearFirstLeg(call);
                continue;
            }
            character.ApplyEquipmentId(type, Newcomer.PartId(type));
            call.Change(character);
        }
    }

    /// <summary>Saves the paint of the legs, so that they still have it after the robot has worn others.</summary>
    public static void KeepPaint(Call call, UserCharacter character)
    {
        if (Walk.WornLeg(call) is not { } leg || leg.Color == character.Colors[RoboBuilder.LEG_COLOR_NO])
            return;
        leg.Color = character.Colors[RoboBuilder.LEG_COLOR_NO];
        call.Change(leg);
    }
}
