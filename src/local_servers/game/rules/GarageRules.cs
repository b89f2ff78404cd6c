/*
 * Lists the robot's parts and puts them on. The client sends a whole robot, but `Equip` looks up
 * each part among those the user owns before it copies anything from it. Along the way `Forget`
 * clears the marks of parts that have been seen, whether they were worn or only looked at.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The robot's parts: what the user has, and what he puts on.</summary>
static class GarageRules
{
    /// <summary>
    /// These places can't be left empty; the other types of parts may be taken off.
    /// </summary>
    static readonly EquipmentType[] Needed = [EquipmentType.Body, EquipmentType.Leg, EquipmentType.Pattern];

    public static void AddTo(Rules rules)
    {
        rules.Add<EquipmentListRequest, EquipmentListResponse>(
            (call, request, answer) =>
                answer.UserEquipmentSetList = [
                    .. call.All<UserEquipmentSet>()
                        .Where(part => (int)part.EquipmentType == request.EquipmentType && part.Amount > 0),
                ]
        );
        rules.Add<EquipmentEquipRequest, EquipmentEquipResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                // The request may come without a robot. Then only the marks and the two boost
                // switches are updated.
                if (request.UserCharacter is not null)
                    Equip(call, request.UserCharacter);
                Forget(call, request.UserEquipmentIds);
                var boosts = call.Find<UserMapAttribute>()!;
                boosts.IsEnabledEnemyBoostEquipment = request.IsEnabledEnemyBoostEquipment;
                boosts.IsEnabledSearchBoostEquipment = request.IsEnabledSearchBoostEquipment;
                call.Change(boosts);
            }
        );
        // Leaving without a change still counts as having looked at the parts.
        rules.Add<EquipmentCancelRequest, EquipmentCancelResponse>(
            (call, request, _) => Forget(call, request.UserEquipmentIds)
        );
    }

    /// <summary>Puts on only what the user owns, each part in its own place.</summary>
    static void Equip(Call call, UserCharacter wanted)
    {
        var character = call.Find<UserCharacter>()!;
        // Remembered before the loop overwrites it, to tell at the end whether the leg has
        // changed.
        var leg = character.UserLegId;
        foreach (var type in Enum.GetValues<EquipmentType>())
        {
            // An empty id takes a part off where that is allowed. Any other must belong to a part
            // that the user has at least one of and that fits this very place, so a leg can't be
            // worn as a body.
            var id = wanted.PartId(type);
            if (string.IsNullOrEmpty(id) && !Needed.Contains(type))
                character.ApplyEquipmentId(type, "");
            else if (call.Find<UserEquipmentSet>(id ?? "") is { Amount: > 0 } part && part.EquipmentType == type)
                character.ApplyEquipmentId(type, part.UserEquipmentId);
            else
                throw new Refusal(ErrorType.Notification, "そのパーツは、もう手もとにありません。");
        }
        // What he wears he has seen.
        Forget(call, [.. Enum.GetValues<EquipmentType>().Select(character.PartId).OfType<string>()]);
        character.Colors = wanted.Colors;
        character.TextureType = wanted.TextureType;
        // Comes after the loop, so a refused part ends the call before the robot is handed on as
        // changed.
        call.Change(character);
        // Needs the colors and texture set above.
        Garage.KeepPaint(call, character);
        if (character.UserLegId != leg)
            Deeds.Report(call, Deed.ChangeLeg);
        Talks.Tell(call, MapGeneralTalkType.ChangeCustom);
    }

    /// <summary>Parts that were looked at are no longer new.</summary>
    static void Forget(Call call, string[]? looked)
    {
        // Unknown ids and parts already seen are passed over, so only real changes are written.
        foreach (var id in looked ?? [])
            if (call.Find<UserEquipmentSet>(id) is { IsNew: true } part)
            {
                part.IsNew = false;
                call.Change(part);
            }
    }
}
