/*
 * Checks the rules that turn paths into bundle names, errors into numbers, and a manifest's rows
 * into lists of dependencies. No engine or server is needed: inputs are built in place and results
 * compared at once. CustomManifest is built from an array of rows, DefaultManifest from a parsed
 * JSON asset.
 */
using Brevant;
using Brevant.Assets;
using Quorix.AssetBundles;
using Quorix.AssetBundles.Manifest;
using Quorix.FileDownload;

namespace Tests.Game.Assets;

public class BundleNameTests
{
    /// <summary>
    /// An ending of .ab in small letters is kept, while .AB isn't recognized and gets another.
    /// </summary>
    [Theory]
    [InlineData("UI/Dialog", "ui/dialog.ab")]
    [InlineData("ui/dialog.ab", "ui/dialog.ab")]
    [InlineData("UI/Dialog.AB", "ui/dialog.ab.ab")]
    public void A_plain_path_is_its_bundles_name_in_small_letters(string path, string name) =>
        Assert.Equal(name, BundleNameConversion.ToBundleName(path));

    [Fact]
    public void A_hidden_name_leads_back_to_its_path()
    {
        var name = BundleNameConversion.ToBundleName("Character/Model/1");
        // This path gets eight hex digits before the ending. They don't depend on the letter case
        // or on a given .ab, and FromPath takes them off again.
        Assert.Matches("^character/model/1_[0-9a-f]{8}\\.ab$", name);
        Assert.Equal(name, BundleNameConversion.ToBundleName("character/Model/1.ab"));
        Assert.Equal(
            ("character/model/1", "ui/dialog"),
            (BundleNameConversion.FromPath(name), BundleNameConversion.FromPath("ui/dialog.ab"))
        );
    }

    [Fact]
    public void Errors_become_the_numbers_that_the_support_knows()
    {
        // The status fills the last three digits: 404 gives 332404 here and 312404 for the load
        // below, where another code is passed in.
        Assert.Equal(
            332404,
            (int)AssetErrorUtil.GetErrorCode(new WebRequestException(404, "gone"), ErrorCode.ASSET_PREDOWNLOAD_RETRAY)
        );
        Assert.Equal(
            333200,
            (int)AssetErrorUtil.GetErrorCode(new DownloadTimeOutException(), ErrorCode.ASSET_PREDOWNLOAD_RETRAY)
        );
        Assert.Equal(
            333431,
            (int)
                AssetErrorUtil.GetErrorCode(
                    new MoveFileException(new IOException()),
                    ErrorCode.ASSET_PREDOWNLOAD_RETRAY
                )
        );
        // The 404 sits inside a download exception, and the number is taken from that inner error.
        Assert.Equal(
            312404,
            (int)
                AssetErrorUtil.GetErrorCode(
                    new AssetBundleDownloadException("a", new WebRequestException(404, "gone")),
                    ErrorCode.ASSET_LOAD_RETRAY
                )
        );
        Assert.Equal(
            321321,
            (int)AssetErrorUtil.GetErrorCode(new FaildLoadFromFileException("a"), ErrorCode.ASSET_LOAD_FAIL)
        );
    }

    [Fact]
    public void A_manifest_follows_what_bundles_need_once_each_and_out_of_circles()
    {
        // a needs b and c, b needs d, c needs a.
        BundleData[] rows =
        [
            new("a", "1", 11, 100, 0),
            new("b", "2", 0, 1, 1),
            new("c", "3", 0, 1, 2),
            new("d", "4", 0, 1, -1),
        ];
        // A row's last number picks an entry of this list, and the entry's numbers pick rows: a
        // has 0, and entry 0 names rows 1 and 2, b and c. With -1 a row needs nothing.
        var manifest = new CustomManifest<BundleData>(
            "v",
            rows,
            [new() { m_NameIndices = [1, 2] }, new() { m_NameIndices = [3] }, new() { m_NameIndices = [0] }]
        );
        // Depth first in the listed order: b, then its d, then c, whose need for a puts a into its
        // own list. A bundle already listed isn't followed again.
        Assert.Equal(["b", "d", "c", "a"], manifest.GetAllDependencies("a"));
        Assert.Equal(["a", "b", "d", "c"], manifest.GetAllDependencies("c"));
        // The list is worked out once and then shared, so a caller that changed it would change it
        // for others.
        Assert.Same(manifest.GetAllDependencies("a"), manifest.GetAllDependencies("a"));
        Assert.Empty(manifest.GetAllDependencies("d"));
        Assert.Equal(
            ("1", 11u, 100),
            (manifest.GetAssetBundleVersion("a"), manifest.GetAssetBundleCrc("a"), manifest.GetAssetBundleSize("a"))
        );
        // An unknown name gives a checksum and size of zero, not an exception.
        Assert.Equal(
            (0u, 0, manifest.GetAssetBundleVersion("x")),
            (manifest.GetAssetBundleCrc("x"), manifest.GetAssetBundleSize("x"), manifest.GetAssetBundleVersion("x"))
        );
        var engines = new DefaultManifest(
            "v",
            DataAsset.Parse<AssetBundleManifest>(
                "list",
                """{ "Bundles": [{ "Name": "a", "Hash": "00ff", "Needs": ["b"] }] }"""u8.ToArray()
            )
        );
        Assert.Equal(["b"], engines.GetAllDependencies("a"));
        // Both kinds of manifest give the same version for an unknown name.
        Assert.Equal(
            ("00ff", manifest.GetAssetBundleVersion("x")),
            (engines.GetAssetBundleVersion("a"), engines.GetAssetBundleVersion("x"))
        );
    }
}
