/*
 * Keeps the icon of one confirmed external place and, beside it, one that still waits for an
 * answer. SetupExternalIcon makes the waiting icon, moves the map there and asks; Yes turns it
 * into m_ExternalIcon and the destination, No destroys it. ShowDestinationPlace makes the
 * confirmed icon again from the current destination. Ids carry MapDestination.ExternalPrefix, by
 * which a renamed place is matched to its icon.
 */
using Brevant;
using Brevant.Net;

/// <summary>Places that the player brought from another map application, or marked with a long press.</summary>
public partial class MiniMapIconManager
{
    /// <summary>Seconds in which the place is seen before the question comes.</summary>
    const float WaitExternalConfirmTimer = 0.8f;

    /// <summary>
    /// The confirmed place. Whoever replaces it must destroy the old icon first, or that would stay
    /// on the map without an owner.
    /// </summary>
    [NonSerialized]
    MapMiniMapIconCommon? m_ExternalIcon;

    /// <summary>The icon of a place that the player hasn't confirmed yet.</summary>
    [NonSerialized]
    MapMiniMapIconCommon? m_ExternalIconTmp;

    /// <summary>Shows the marked place that is the destination.</summary>
    void ShowDestinationPlace()
    {
        ShowDestinationSign();
        // An icon that has the destination's id already is kept. When the destination isn't
        // external, an older icon is left as it is.
        if (Destination is not { IsExternal: true } destination || m_ExternalIcon?.IconParam.IconId == destination.Id)
            return;
        m_ExternalIcon?.Object.Destroy();
        m_ExternalIcon = CreateExternal(destination.Id!, destination.Title ?? "", destination.LatLng);
        m_ExternalIcon.ActivateDestination(true);
    }

    MapMiniMapIconCommon CreateExternal(string id, string name, LatLng place)
    {
        // The same flag is set when area names come or change, since one more icon alters what
        // overlaps.
        m_IsOld = true;
        return Create(
            new()
            {
                IconType = IconType.External,
                IconId = id,
                LocationType = LocationSourceType.None,
                Name = name,
                LatLng = place,
                OnClickIcon = OnClickExternalIcon,
            }
        );
    }

    /// <summary>`onComplete` is called when the question is on the screen.</summary>
    public void SetupExternalIcon(ExternalMapSaveData place, bool isSave, Action? onComplete)
    {
        // Without the right to set a destination there is no icon and no question, but the
        // callback still runs, so that the caller can go on.
        if (!IsSetDestinationEnable)
        {
            onComplete?.Invoke();
            return;
        }
        var icon = m_ExternalIconTmp = CreateExternal(
            MapDestination.ExternalPrefix + place.Id,
            place.Label,
            new(place.Latitude, place.Longitude)
        );
        FocusIcon(icon.IconParam.LatLng);
        Run(Confirm());

        System.Collections.IEnumerator Confirm()
        {
            // The map has been moved already, so the wait of 0.8 seconds lets the player see the
            // place. The callback then follows the question, not its answer.
            yield return WaitFor.Seconds(WaitExternalConfirmTimer);
            AskForDestination(icon.IconParam.LatLng, Decide, Drop);
            onComplete?.Invoke();
        }

        void Decide()
        {
            // Saving waits for the Yes, so a refused place leaves no entry behind.
            if (isSave)
                AppExternalMapManager.I.Save(place);
            m_ExternalIcon?.Object.Destroy();
            // Replaced before the destination is applied, because ShowDestinationPlace compares
            // this icon's id with that of the destination to decide whether it must make a new
            // one.
            m_ExternalIcon = icon;
            m_ExternalIconTmp = null;
            icon.ActivateDestination(true);
            ApplyDestination(ToDestination(icon.IconParam));
        }

        void Drop()
        {
            // Only the waiting icon goes; the place confirmed earlier and the current destination
            // stay.
            icon.Object.Destroy();
            m_ExternalIconTmp = null;
        }
    }

    void OnClickExternalIcon(MapIconManager.IconParam icon)
    {
        OpenOverrideUI<UIMiniMapExternalDialog>(
            UIMiniMapExternalDialog.AssetPath,
            new UIMiniMapExternalDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                ExternalName = icon.Name,
                IsTarget = IsIconDestination(icon.IconId, icon.LocationType),
                OnClose = CloseOverrideUI,
                OnSetDestination = () => Answer(() => ApplyDestination(ToDestination(icon))),
            }
        );
        FocusIcon(icon.LatLng);
    }

    public void RenameExternalIcon(ExternalMapSaveData place)
    {
        // Changes the parameters as well as the label, since the dialog takes its name from the
        // parameters. An icon that still waits for its answer isn't renamed.
        if (m_ExternalIcon?.IconParam is { } icon && icon.IconId == MapDestination.ExternalPrefix + place.Id)
            m_ExternalIcon.SetName(icon.Name = place.Label);
    }
}
