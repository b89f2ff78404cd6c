using Quorix;
using Quorix.FutureEx;

namespace Brevant.Net;

/// <summary>The master tables, from the encrypted cache where the server's digest says that it is up to date, else from the server.</summary>
public sealed class FixedData : FixedDataList, IDisposable
{
    FixedDataLoader? m_Loader;
    bool m_Disposed;
    int m_Version;
    FixedDataPlatformType m_PlatformType;
    FixedDataSummary[] m_Summaries = [];

    /// <summary>The cells of the hexagon grid, by their coordinates.</summary>
    public HashSet<(int X, int Y)>? HexLevel;
    public HashSet<(int X, int Y)>? AllowedHex;
    public HashSet<(int X, int Y)>? RestrictedHex;

    /// <summary>Sets which tables there are.</summary>
    public void Setup(int version, FixedDataPlatformType platformType, FixedDataSummary[] summaries)
    {
        m_Version = version;
        m_PlatformType = platformType;
        m_Summaries = summaries;
    }

    /// <summary>Succeeds once every table is there. When one can't be had, the player is told and returns to the title, and the future stays open.</summary>
    public IFuture<bool> Initialize()
    {
        var done = new Future<bool>();
        m_Loader = FixedDataLoader.Create(m_Version, m_PlatformType, NetworkManager.I.ApiOptions.Serializer);
        Future
            .Combine(m_Summaries.Select(summary => m_Loader.Load(summary).ObserveSuccess(Apply)))
            .Observe(
                (_, error) =>
                {
                    if (m_Disposed)
                        return;
                    if (error is not null)
                    {
                        AppGameScene.Alert(ErrorCode.FIXED_DATA_ERROR);
                        return;
                    }
                    m_Loader.Dispose();
                    done.Success(true);
                }
            );
        return done;
    }

    public void ApplyTips(Tip[] tips) => Tips = tips;

    public static bool HasData<T>(T[]? list) => list is { Length: > 0 };

    public void Dispose()
    {
        m_Disposed = true;
        m_Loader?.Dispose();
    }

    void Apply(FixedDataLoadResponse response)
    {
        if (m_Disposed || response.FixedDataList is not { } list)
            return;
        Apply(list);
    }

    /// <summary>Replaces the tables that the list has; an empty one never clears a table.</summary>
    public void Apply(FixedDataList list)
    {
        Replace(ref Tips, list.Tips);
        Replace(ref PrefectureInfoList, list.PrefectureInfoList);
        Replace(ref Cities, list.Cities);
        Replace(ref StationRoutes, list.StationRoutes);
        Replace(ref Facilities, list.Facilities);
        Replace(ref Fields, list.Fields);
        Replace(ref Environments, list.Environments);
        Replace(ref MasterHex3List, list.MasterHex3List);
        Replace(ref MasterHex4List, list.MasterHex4List);
        Replace(ref MasterHex5List, list.MasterHex5List);
        Replace(ref Heliports, list.Heliports);
        Replace(ref StationCityIds, list.StationCityIds);
        Replace(ref OrnamentItemList, list.OrnamentItemList);
        Replace(ref OrnamentItemSetList, list.OrnamentItemSetList);
        Replace(ref MyRoomList, list.MyRoomList);
        Replace(ref MyRoomObjectList, list.MyRoomObjectList);
        Replace(ref MyRoomDecorationList, list.MyRoomDecorationList);
        Replace(ref MyRoomThemeList, list.MyRoomThemeList);
        Replace(ref MyRoomShopItemList, list.MyRoomShopItemList);
        Replace(ref MyRoomShopItemCategoryInfoList, list.MyRoomShopItemCategoryInfoList);
        Replace(ref EquipmentInfoList, list.EquipmentInfoList);
        Replace(ref Bodies, list.Bodies);
        Replace(ref Legs, list.Legs);
        Replace(ref Accessories, list.Accessories);
        Replace(ref Eyes, list.Eyes);
        Replace(ref Mouths, list.Mouths);
        Replace(ref Backpacks, list.Backpacks);
        Replace(ref Patterns, list.Patterns);
        Replace(ref GiftItemList, list.GiftItemList);
        Replace(ref GiftItemBookList, list.GiftItemBookList);
        Replace(ref LocalGiftItemBookList, list.LocalGiftItemBookList);
        ReplaceCells(ref HexLevel, list.MasterHex5List);
        ReplaceCells(ref AllowedHex, list.AllowedMasterHex5List);
        ReplaceCells(ref RestrictedHex, list.RestrictedMasterHex6List);
    }

    static void Replace<T>(ref T[] table, T[]? list)
    {
        if (HasData(list))
            table = list!;
    }

    static void ReplaceCells(ref HashSet<(int X, int Y)>? cells, MasterHex[]? list)
    {
        if (HasData(list))
            cells = [.. list!.Select(hex => (hex.X, hex.Y))];
    }
}
