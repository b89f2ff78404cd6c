/*
 * Handles the icons of areas that are open for a limited time. A click opens a dialog about the
 * area, whose callbacks lead to the ranking or to the choice of the area as destination. That
 * choice passes two checks, the opening hours and the story progress, before ApplyDestination is
 * reached. SetupLimitedNamedArea is the other way in, for a map that opens because of such an
 * area.
 */
using Brevant;
using Brevant.Net;

/// <summary>Areas where a boss stands for some hours.</summary>
public partial class MiniMapIconManager
{
    /// <summary>Moves the map to the area for which it opens, and lets the area's icon appear there.</summary>
    public void SetupLimitedNamedArea(TimeLimitedNamedAreaEventInfo info)
    {
        if (info.TimeLimitedNamedAreaForMiniMap is { } area)
            FocusIcon(area.LatLng);
        // Set also when the info names no area for the map; then only the move of the map is left
        // out.
        m_IsLimitedNamedAreaRelease = true;
    }

    void OnClickDungeonIcon(MapIconManager.IconParam icon, bool isSpecialBoss)
    {
        // While an override screen is open, a further click neither opens a second dialog nor
        // moves the map.
        if (m_OverrideCount > 0)
            return;
        var area = icon.NamedAreaParam!;
        OpenOverrideUI<UIMapMiniMapLimitedNamedAreaDialog>(
            UIMapMiniMapLimitedNamedAreaDialog.AssetPath,
            new UIMapMiniMapLimitedNamedAreaDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                Data = area,
                IsTarget = IsIconDestination(icon.IconId, icon.LocationType),
                IsSpecialBoss = isSpecialBoss,
                OnClose = CloseOverrideUI,
                OnRanking = isSpecial => OnLimitedDungeonShowRannking(area, isSpecial),
                OnSetDestination = () => OnLimitedDungeonSetDestination(icon, area.TimeLimitedNamedArea),
            }
        );
        FocusIcon(icon.LatLng);
    }

    void OnLimitedDungeonShowRannking(NamedAreaCommon area, bool isSpecial) =>
        OpenOverrideUI<UIMapMiniMapLimitedNamedAreaRanking>(
            UIMapMiniMapLimitedNamedAreaRanking.AssetPath,
            new UIMapMiniMapLimitedNamedAreaRanking.Param
            {
                IsSpecial = isSpecial,
                Data = area.TimeLimitedNamedArea,
                AreaName = area.Name,
                OnClose = CloseOverrideUI,
            },
            canHideAnimation: true
        );

    /// <summary>Makes the area the destination, unless it has closed while the player thought it over.</summary>
    void OnLimitedDungeonSetDestination(MapIconManager.IconParam icon, TimeLimitedNamedArea area)
    {
        // The time is read when the button is pressed, since the area can close while the dialog
        // stands open. A locked episode doesn't refuse the destination, it only asks first.
        if (!area.IsOpen(TimeManager.I.CurrentTime))
            UIManager.I.OpenOkDialog("", MessageId.MapData.DestinationSessionOutConfirm, CloseOverrideUI);
        else if (
            m_Map.EpisodeManager.CheckUnlockEpisode(
                MasterDataManager.I.GetTmpDataFromKey("TimeLimitedDungeonStartEpisodeNum")
            )
        )
            GoThere();
        else
            UIManager.I.OpenYesNoDialog(
                "",
                Message(MessageId.MapData.LockedLimitedDungeonSetDestinationDialogMessage),
                GoThere
            );

        // The direct way and the Yes of the question both end here, and the destination is built
        // only when Answer runs the action.
        void GoThere() => Answer(() => ApplyDestination(ToDestination(icon)));
    }
}
