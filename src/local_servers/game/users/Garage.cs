using Brevant.Net;

namespace LocalServers.Game;

/// What a robot wears, and whether it may.
static class Garage
{
    public const int FirstLegId = 1;

    public static UserEquipmentSet FirstLeg(Call call) =>
        call.All<UserEquipmentSet>()
            .First(part => part.EquipmentType == EquipmentType.Leg && part.EquipmentId == FirstLegId);

    public static void Wear(Call call, EquipmentType type, string partId)
    {
        var character = call.Find<UserCharacter>()!;
        character.ApplyEquipmentId(type, partId);
        call.Change(character);
    }
}
