/*
 * Checks how colour and wear pass between the character that is worn and the stored sets of legs.
 * Both tests give the user pair 2, equip it by request, set its stored durability to 0 and send a
 * map request, after which pair 1 must be on again. `Worn` and `Leg` read the store anew at each
 * use, because the requests change what lies there.
 */
using Brevant.Net;

namespace Tests.LocalServers;

public sealed class GarageTests : OneUserTests
{
    const int LegColor = 5;

    UserCharacter Worn => Call().Find<UserCharacter>()!;

    /// <summary>
    /// Requests want the id of the user's own copy, so it is looked up by the id of the model.
    /// `First` throws while he owns none: give before you ask.
    /// </summary>
    string Leg(int id) =>
        Call()
            .All<UserEquipmentSet>()
            .First(part => part.EquipmentType == EquipmentType.Leg && part.EquipmentId == id)
            .UserEquipmentId;

    void PutOn(string leg, int colour)
    {
        var character = Worn;
        character.UserLegId = leg;
        character.Colors[LegColor] = colour;
        game.Send(new EquipmentEquipApi { Param = { UserCharacter = character, UserMovements = [] } });
    }

    [Fact]
    public void Legs_keep_their_paint_while_the_robot_wears_others()
    {
        Call().Give(CommonItem.Of(CommonItemType.Leg, 2));
        PutOn(Leg(1), 9);
        PutOn(Leg(2), 3);
        Assert.Equal(9, Call().Find<UserEquipmentSet>(Leg(1))!.Color);

        // They break far from home, and help brings him the first ones.
        game.Send(new MapMoveToNearestCityApi());
        // With whole legs the way home changes nothing.
        Assert.Equal(3, Worn.Colors[LegColor]);
        var broken = Call().Find<UserEquipmentSet>(Leg(2))!;
        broken.Durability = 0;
        Call().Save(broken, broken.UserEquipmentId);
        game.Send(new MapMoveToNearestCityApi());
        // The 9 must come from the set of pair 1, since the character last wore 3.
        Assert.Equal((Leg(1), 9), (Worn.UserLegId, Worn.Colors[LegColor]));
    }

    /// <summary>The first pair, and one that is bought after the last has broken.</summary>
    [Fact]
    public void New_legs_are_whole_and_leave_the_first_ones_and_no_mark_behind()
    {
        for (var pair = 0; pair < 2; pair++)
        {
            Call().Give(CommonItem.Of(CommonItemType.Leg, 2));
            var legs = Call().Find<UserEquipmentSet>(Leg(2))!;
            Assert.Equal(host.Game.Master.FindPart(EquipmentType.Leg, 2)!.Durability, legs.Durability);
            PutOn(Leg(2), 3);
            (legs.Durability, legs.Amount) = (0, 1);
            // With an amount of 1 it is the last pair that breaks, so the next round must bring a
            // fresh one with full durability.
            Call().Save(legs, legs.UserEquipmentId);
            game.Send(new MapBreakLegApi { Param = { UserMovements = [] } });
            Assert.Equal(Leg(1), Worn.UserLegId);
            Assert.False(game.Send(new UserTopApi())!.BadgeDataSet!.HasNewEquipment);
        }
    }
}
