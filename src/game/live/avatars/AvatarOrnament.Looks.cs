/*
 * Decides which attached pieces are visible and what they hide of the model. `SolveDispState` goes
 * through the sources by rank: local or track, then the costume's own, then the defaults, while
 * `occupied` notes the places taken. Visible pieces set flags for hair, body and hair bone, which
 * `EnableModel` applies. The `last` fields keep these flags, so that `AfterCreateModel` can apply
 * them to a new model before its pieces are loaded.
 */
using Brevant.Net;
using Brevant.Share;
using eHairType = OrnamentSetting.eHairType;

namespace Brevant;

// What shows of all that she wears, and what it hides of her.
public sealed partial class AvatarOrnament
{
    eHairType lastHairType;
    bool lastIsHideBodyChild,
        lastIsBoneAccScale;

    /// <summary>Shows and hides pieces by what else she wears. Call it after each change.</summary>
    public void SolveDispState()
    {
        if (!_actorInfo.Exists())
            return;
        var occupied = new Dictionary<OrnamentPosition, OrnamentSetting?>();
        var hairType = eHairType.None;
        bool isHideBodyChild = false,
            isBoneAccScale = false;

        // If the viewer has put anything on her, everything that the live gives her is hidden.
        var isLocal = _AccessoryList[(int)AccessoryType.Local].Count > 0;
        DispAccessory(AccessoryType.Local, isLocal);
        DispAccessory(AccessoryType.Track, !isLocal);
        foreach (var accessory in _AccessoryList[(int)(isLocal ? AccessoryType.Local : AccessoryType.Track)])
        {
            // a costume that the viewer has paid for stays whole: what the live puts on everybody makes way
            if (!isLocal && IsCostumeAt(accessory.Position))
            {
                accessory.Self.Object.ActiveSelf = false;
                continue;
            }
            // The first piece at a place decides which defaults are accepted there; later ones
            // still show and add their flags.
            occupied.TryAdd(accessory.Position, accessory.Setting);
            ApplyFlags(accessory);
        }
        foreach (var accessory in _AccessoryList[(int)AccessoryType.AttachedCostume])
        {
            // `TryAdd` fails when the place is taken, and the costume's piece gives way. Only the
            // exact position counts here: a local piece at Face leaves a costume's piece at Head
            // visible.
            var isFree = occupied.TryAdd(accessory.Position, accessory.Setting);
            accessory.Self.Object.ActiveSelf = isFree;
            if (isFree)
                ApplyFlags(accessory);
        }
        foreach (var accessory in _AccessoryList[(int)AccessoryType.Default])
        {
            // A default piece shows if its place is free, or if the occupant's setting lists its
            // id. An occupant without a setting accepts none.
            var isShown =
                !occupied.TryGetValue(accessory.Position, out var occupant)
                || occupant?.AcceptList.Contains(accessory.Id) == true;
            // The costume's built-in part stands in for the default piece and follows the same
            // result; the piece itself stays hidden, and its flags don't count.
            if (_actorInfo.AccessoryCanceller is { } canceller && canceller.IsCheck(accessory.Position))
            {
                if (isShown)
                    canceller.TargetOn();
                else
                    canceller.TargetOff();
                isShown = false;
            }
            accessory.Self.Object.ActiveSelf = isShown;
            if (isShown)
                ApplyFlags(accessory);
        }
        SolveNecessary(_actorInfo);
        EnableModel(_actorInfo, hairType, isHideBodyChild, isBoneAccScale);
        lastHairType = hairType;
        lastIsHideBodyChild = isHideBodyChild;
        lastIsBoneAccScale = isBoneAccScale;

        void ApplyFlags(AccessoryTransform accessory) =>
            accessory.Setting?.ApplyFlags(
                _actorInfo.HairModelId,
                ref hairType,
                ref isHideBodyChild,
                ref isBoneAccScale
            );
    }

    bool IsCostumeAt(OrnamentPosition position) =>
        _AccessoryList[(int)AccessoryType.AttachedCostume].Exists(worn => IsSamePlace(worn.Position, position));

    public void SolveNecessary(ActorInfomation actorInfo) =>
        DispAccessory(AccessoryType.Necessary, actorInfo.OrnamentSetting is not { isHideUnderwear: true });

    public void EnableModel(ActorInfomation? actorInfo, eHairType hairType, bool isHideBodyChild, bool isBoneAccScale)
    {
        if (!actorInfo.Exists())
            return;
        if (actorInfo.HeadRenderer is { } head)
        {
            // Any hair type but `None` hides these children, while `HideAll` hides the head's
            // object as well. Shadows are left as they are.
            foreach (var child in head.Object.Children)
                if (child.Get<PlaneShadow>() is null)
                    child.ActiveSelf = hairType == eHairType.None;
            head.Object.ActiveSelf = hairType != eHairType.HideAll;
        }
        foreach (var child in actorInfo.BodyRenderer?.Object.Children ?? default)
            if (child.Get<Renderer>() is not null && child.Get<PlaneShadow>() is null)
                child.ActiveSelf = !isHideBodyChild;
        // Set both ways, so that a bone shrunk to 0.9 regains its size once the piece is gone.
        if (actorInfo.BoneAcc.Exists())
            actorInfo.BoneAcc.LocalScale = new Vector3(isBoneAccScale ? .9f : 1);
    }
}
