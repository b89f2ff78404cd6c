/*
 * Changes costume and accessories on the performer's model when the viewer's events ask for it.
 * The fighter hands over the model's parts through KeepModel and binds this object to his
 * dispatcher; until then, and for a guest, the handlers do nothing. A costume is changed by
 * combining the model anew in a coroutine that the fighter runs, while accessories are added to or
 * taken from the model as it is. After either change the spring manager is updated.
 */
using System.Collections;
using Quorix.SimpleEvent;
using AccessoryType = Brevant.AvatarOrnament.AccessoryType;
using Holder = Quorix.AssetBundles.Holder;

namespace Brevant.Live.Service;

/// <summary>Dresses the performer during the fight as the viewer of this device chose.</summary>
internal sealed class FighterCostumes(FieldBattlePlayerController fighter) : IDestroyable
{
    /// <summary>
    /// All three come from KeepModel and may be null, which IsWorn tests in part for the handlers.
    /// </summary>
    ModelCombine? m_ModelCombine;
    Holder? m_TippingHolder;
    AvatarOrnament? m_AvatarOrnament;

    /// <summary>Its events reach it as long as the fighter is there.</summary>
    public bool IsDestroyed => fighter.IsDestroyed;

    /// <summary>A guest's robot has none of these.</summary>
    public void KeepModel(ModelCombine? combine, Holder? holder, AvatarOrnament? ornament)
    {
        m_ModelCombine = combine;
        m_TippingHolder = holder;
        m_AvatarOrnament = ornament;
    }

    /// <summary>
    /// The events name a performer, and only his own fighter may answer. True if the model still
    /// exists, has an ornament and its record carries this id; without a record it is false.
    /// </summary>
    bool IsWorn(int pellomaId) =>
        m_ModelCombine.Exists() && m_AvatarOrnament is not null && fighter.Record?.CharacterModelID == pellomaId;

    [EventHandler(OrnamentIdControl.Event.PutOnLocalCostume)]
    void OnPutOnLocalCostume(OrnamentIdControl.EventParam param)
    {
        if (!IsWorn(param.pellomaId))
            return;
        // The attached parts are requested before the costume itself; null ids count as an empty
        // list.
        m_AvatarOrnament!.LoadRequest(param.subIds, AccessoryType.AttachedCostume);
        fighter.Run(ChangeCostume(m_AvatarOrnament.ChangeCostume(param.ids ?? [])));
    }

    [EventHandler(OrnamentIdControl.Event.PutOffLocalCostume)]
    void OnPutOffLocalCostume(int pellomaId)
    {
        // If no costume was changed, there is nothing to undo, and the model isn't combined for
        // nothing.
        if (IsWorn(pellomaId) && m_AvatarOrnament!.isChangedCostume())
            fighter.Run(ChangeCostume(m_AvatarOrnament.ResetCostume()));
    }

    /// <summary>
    /// `files` holds names parted by colons: "a:b" is combined from a and b.
    /// </summary>
    IEnumerator ChangeCostume(string files)
    {
        var combining = m_ModelCombine!.Combine(
            files.Split(':'),
            isCreateDefaultAccessory: false,
            isCreateShadow: true,
            m_TippingHolder,
            m_AvatarOrnament
        );
        // The result may be read only after this wait. The springs are updated one step later, and
        // the ornament is finished on the new actor after that.
        yield return combining;
        yield return null;
        m_ModelCombine.UpdateSpringManager();
        var actor = combining.Value.ActorInfo;
        yield return m_AvatarOrnament!.AfterCreateModel(actor, false, true, new RendererApplier.Info());
        // A model without a body renderer gets no tipping effect.
        if (actor.BodyRenderer is { } body)
            LiveTippingEffect.Create(
                m_TippingHolder,
                body.Object,
                isCostume: true,
                onRevert: null,
                AvatarOrnament.kMatCapColorProperty
            );
    }

    [EventHandler(OrnamentIdControl.Event.PutOnLocalAccessory)]
    void OnPutOnLocalAccessory(OrnamentIdControl.EventParam param)
    {
        // The springs are updated only in the callback, as the new accessories aren't on the model
        // before. The model may be gone by then, hence the test for null.
        if (IsWorn(param.pellomaId))
            m_AvatarOrnament!
                .CreateLocalAccessory(
                    AvatarOrnament.GetAccessoryInfoList(param.ids, AccessoryType.Local),
                    m_TippingHolder,
                    isCreateShadow: true
                )
                .Observe((_, _) => m_ModelCombine?.UpdateSpringManager());
    }

    [EventHandler(OrnamentIdControl.Event.PutOffLocalAccessory)]
    void OnPutOffLocalAccessory(int pellomaId)
    {
        // Here too the springs wait until the accessories have been deleted.
        if (IsWorn(pellomaId))
            m_AvatarOrnament!.DeleteLocalAccessory(m_TippingHolder, () => m_ModelCombine?.UpdateSpringManager());
    }
}
