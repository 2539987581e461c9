@echo off
rem Builds the game and starts it.
dotnet msbuild "%~dp0src\Game.Desktop" -restore -p:Configuration=Release -v:quiet -nologo || exit /b 1
dotnet "%~dp0src\Game.Desktop\bin\Release\net10.0\rustland.dll" %*
