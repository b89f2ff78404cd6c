using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;

namespace Engine;

/// <summary>The system's window in which a person chooses a file.</summary>
public static class FileDialog
{
    /// <summary>
    /// Calls `done` on the main thread, with null when nothing was chosen, or `failed` when the system has no such window. Endings are written as "png;jpg".
    /// When the game has no window, the setting "ChosenFile" is the answer.
    /// </summary>
    public static unsafe void Open(string kind, string endings, Action<string?> done, Action failed)
    {
        if (!Device.HasWindow)
        {
            MainThread.Post(() => done(Settings.Get("ChosenFile") is { Length: > 0 } file ? file : null));
            return;
        }
        // The system reads these until it has answered.
        byte* name = Copy(kind),
            pattern = Copy(endings);
        var filter = (SDL_DialogFileFilter*)NativeMemory.AllocZeroed((nuint)sizeof(SDL_DialogFileFilter));
        *filter = new SDL_DialogFileFilter { name = name, pattern = pattern };
        Action<bool, string?> answer = (isOpen, file) =>
            MainThread.Post(() =>
            {
                NativeMemory.Free(name);
                NativeMemory.Free(pattern);
                NativeMemory.Free(filter);
                if (isOpen)
                    done(file);
                else
                    failed();
            });
        SDL3.SDL_ShowOpenFileDialog(
            &Answer,
            GCHandle.ToIntPtr(GCHandle.Alloc(answer)),
            null,
            filter,
            1,
            (byte*)null,
            false
        );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Answer(nint state, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(state);
        var answer = (Action<bool, string?>)handle.Target!;
        handle.Free();
        answer(files is not null, files is null || files[0] is null ? null : Marshal.PtrToStringUTF8((nint)files[0]));
    }

    static unsafe byte* Copy(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text + '\0');
        var copy = (byte*)NativeMemory.Alloc((nuint)bytes.Length);
        bytes.CopyTo(new Span<byte>(copy, bytes.Length));
        return copy;
    }
}
