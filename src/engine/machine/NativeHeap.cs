using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The memory of the libraries below the engine.</summary>
public static class NativeHeap
{
    /// <summary>Gives the system back what was freed, which the C library of Linux keeps for itself otherwise. It takes a moment.</summary>
    public static unsafe void Trim()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)
        )
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
