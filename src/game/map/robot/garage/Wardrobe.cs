/*
 * Puts a newly gained part on the robot by way of a request to the server. Wear writes the part
 * into a copy of the user's character, adds colours where the kind needs them, and then calls Ask.
 * Patterns and legs must be loaded first to learn their colours, so for them Ask runs later, in
 * the callback; other kinds ask at once. The caller hears the outcome through onWorn or onRefused.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>New parts are put on at once, wherever the robot gets them.</summary>
static class Wardrobe
{
    /// <summary>The robot changes only once the server has agreed; `onWorn` gets what is to be changed. Legs and patterns come in their own colours, as their picture shows them.</summary>
    public static void Wear(
        IDispatcher dispatcher,
        Equipment part,
        bool isQuestReward,
        Action<RoboController.ChangePartsParam> onWorn,
        Action onRefused
    )
    {
        // A part that the user doesn't own is refused here, without a request.
        if (UserManager.I.GetUserEquipmentSet(part.EquipmentType, part.EquipmentId) is not { } own)
        {
            onRefused();
            return;
        }
        // The changes go into a copy, so the user's character isn't altered by a request that may
        // be refused.
        UserManager.I.UserCharacter!.CopyTo(out var character);
        character.ApplyEquipmentId(part.EquipmentType, own.UserEquipmentId);
        if (part.EquipmentType == EquipmentType.Pattern)
        {
            RoboBuilder.LoadPatternDefaultColor(part.ModelId, colors =>
            {
                // Colour numbers start at 1 but the array at 0, so number 1 takes the first entry.
                for (var number = 1; number <= RoboBuilder.LEG_COLOR_NO; number++)
                    character.ApplyColor(number, colors[number - 1]);
                Ask();
            });
            return;
        }
        if (part.EquipmentType != EquipmentType.Leg)
        {
            Ask();
            return;
        }
        RoboBuilder
            .LoadCustomLeg(part.ModelId, UserManager.I.Transform)
            .ObserveSuccess(leg =>
            {
                // Legs use the number after the last pattern colour. A colour above 0 in the owned
                // set wins; otherwise the loaded leg's own is taken.
                character.ApplyColor(RoboBuilder.LEG_COLOR_NO + 1, own.Color > 0 ? own.Color : (int)leg.ColorType);
                Ask();
            });

        void Ask() =>
            dispatcher.Dispatch(
                MapPlayerManager.ReceiveEvent.RequestCustomEquip,
                new MapNetworkCustomEquipParam
                {
                    UserCharacter = character,
                    FromQuestRewardDialog = isQuestReward,
                    OnNotification = onRefused,
                    OnSuccess = _ =>
                    {
                        // The colours are sent before onWorn announces the pattern.
                        if (part.EquipmentType == EquipmentType.Pattern)
                            dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.SetColor, character.Colors);
                        onWorn(
                            new RoboController.ChangePartsParam
                            {
                                IsDefColor = true,
                                PartsParam = new RoboBuilder.PartsParam
                                {
                                    PartsType = part.EquipmentType,
                                    PartsId = part.EquipmentId,
                                    ModelId = part.ModelId,
                                },
                            }
                        );
                    },
                }
            );
    }
}
