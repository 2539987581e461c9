/*
 * Builds an OpenGL program from a fixed vertex shader and a fragment text put behind a common
 * beginning, and feeds it for each draw call. The constructor compiles, links and notes the float
 * uniforms with their initial values. After that Use has to come before Set, because uniforms go
 * to the program that is current. Colours leave the vertex stage multiplied by their alpha, as the
 * renderer's blending expects.
 */
using Silk.NET.OpenGL;

namespace Vantor.Engine.Desktop;

/// <summary>
/// A way to colour pixels: the file of its name in Shaders, with what stands before each of them here.
/// Its named values are the file's uniforms; one that nobody sets keeps the value the file gives it.
/// </summary>
sealed unsafe class Shader
{
    /// <summary>
    /// _View holds a scale in xy and a shift in zw, which take pixels to the range from -1 to 1.
    /// The tint arrives straight and is multiplied here: red 1 at alpha 0.5 goes on as red 0.5.
    /// </summary>
    const string Corners = """
        #version 330 core
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 inPicture;
        layout(location = 2) in vec4 straightTint;
        uniform vec4 _View;
        noperspective out vec2 at;
        noperspective out vec4 tint;
        void main()
        {
            gl_Position = vec4(place * _View.xy + _View.zw, 0, 1);
            at = inPicture;
            tint = vec4(straightTint.rgb * straightTint.a, straightTint.a);
        }
        """;

    /// <summary>
    /// The closing #line directive restarts the count, so that the driver's messages give lines of
    /// the shader's own text and not of this beginning.
    /// </summary>
    const string BeforeEach = """
        #version 330 core
        noperspective in vec2 at;
        noperspective in vec4 tint;
        out vec4 color;
        uniform sampler2D _MainTex;

        // All colours are multiplied by their alpha.
        vec4 picture() { return texture(_MainTex, at) * tint; }

        float dice(ivec2 cell)
        {
            uint n = uint(cell.x) * 374761393u + uint(cell.y) * 668265263u;
            n = (n ^ (n >> 13)) * 1274126177u;
            return float((n ^ (n >> 16)) & 0xFFFFu) / 65536.0;
        }

        // From 0 to below 1 for each pixel of the picture, in clumps of a few: the order in which something crumbles.
        float grain()
        {
            ivec2 pixel = ivec2(at * vec2(textureSize(_MainTex, 0)));
            ivec2 cell = pixel / 4;
            vec2 part = (vec2(pixel % 4) + 0.5) / 4.0;
            float clump = mix(mix(dice(cell), dice(cell + ivec2(1, 0)), part.x), mix(dice(cell + ivec2(0, 1)), dice(cell + ivec2(1, 1)), part.x), part.y);
            return clump * 0.7 + dice(pixel + 5000) * 0.3;
        }
        #line 1

        """;

    /// <param name="Otherwise">What the file gives it.</param>
    readonly record struct Value(string Name, int Location, float Otherwise);

    readonly GL _gl;
    readonly uint _program;
    readonly int _view;
    readonly List<Value> _values = [];

    public Shader(GL gl, string text)
    {
        _gl = gl;
        _program = gl.CreateProgram();
        uint corners = Compile(ShaderType.VertexShader, Corners), pixels = Compile(ShaderType.FragmentShader, BeforeEach + text);
        gl.AttachShader(_program, corners);
        gl.AttachShader(_program, pixels);
        gl.LinkProgram(_program);
        gl.DeleteShader(corners);
        gl.DeleteShader(pixels);
        // The exception carries the driver's log. Renderer.ShaderOf catches it and uses the plain
        // shader instead; for the plain shader itself nothing there catches it.
        if (gl.GetProgram(_program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(_program));

        _view = gl.GetUniformLocation(_program, "_View");
        for (uint i = 0; i < gl.GetProgram(_program, ProgramPropertyARB.ActiveUniforms); i++)
        {
            string name = gl.GetActiveUniform(_program, i, out _, out UniformType type);
            if (type != UniformType.Float) continue;
            int location = gl.GetUniformLocation(_program, name);
            // Nothing has been set since linking, so this reads the initial value from the
            // shader's text, or 0 where it names none.
            gl.GetUniform(_program, location, out float given);
            _values.Add(new Value(name, location, given));
        }
    }

    uint Compile(ShaderType type, string text)
    {
        uint shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, text);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(_gl.GetShaderInfoLog(shader));
        return shader;
    }

    /// <summary>Draws with this one from now on. Into a picture the upper row goes first, in the window last.</summary>
    public void Use(DrawPass pass, bool intoWindow)
    {
        _gl.UseProgram(_program);
        // With a height of 720, row 0 lands at 1 and row 720 at -1 in the window; into a picture
        // the signs are swapped, so that row 0 becomes the texture's first row.
        float up = intoWindow ? -1 : 1;
        _gl.Uniform4(_view, 2f / pass.Width, up * 2f / pass.Height, -1, -up);
    }

    /// <summary>An object's own values count before its material's.</summary>
    public void Set(in DrawCall call, Textures textures)
    {
        textures.Bind(call);
        // Uniforms keep their number between draws, so each one is set for every call; otherwise a
        // value of one object would show on the next.
        foreach (var (name, location, otherwise) in _values)
            _gl.Uniform1(location, call.Values?.Number(name) ?? call.Material?.Values.Number(name) ?? otherwise);
    }

    public void Free() => _gl.DeleteProgram(_program);
}
